#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

// The player has entered a ladder's scene by its notice.
struct LadderSceneLoadEvent : GameEvent {};
struct TenLayerSceneLoadEvent : GameEvent {};

/// All lives of the ten-layer ladder have been bought back.
struct TenLayerEventLivesRefilledEvent : GameEvent {};
