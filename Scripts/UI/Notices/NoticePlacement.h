#pragma once

#include "Engine/Data/Enum.h"

/// Where a family of live events is announced: as a notice of the head-up display, as a card on one
/// of the events hub's two tabs, or as both.
ENUM(NoticePlacement, Undefined, HUD, EventManager, PowerUps, HudEvtMgr, HudPowerUps)
