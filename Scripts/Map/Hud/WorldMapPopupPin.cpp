#include "Scripts/Map/Hud/WorldMapPopupPin.h"

#include "Engine/Data/Register.h"

REGISTER(WorldMapPopupPin)
