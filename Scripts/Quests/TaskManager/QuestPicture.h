#pragma once

#include "Engine/Interface/Canvas.h"
#include "Scripts/Map/Regions/QuestData.h"

/// Shows the thing on the map that a quest changes.
void ShowQuestPicture(const Ref<Image>& image, const QuestData& quest);
