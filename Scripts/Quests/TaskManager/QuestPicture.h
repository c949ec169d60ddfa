#pragma once

#include "Engine/Interface/Canvas.h"
#include "Scripts/Map/Regions/QuestData.h"

/// Shows what a quest is about: the thing that it changes on the map.
void ShowQuestPicture(const Ref<Image>& image, const QuestData& quest);
