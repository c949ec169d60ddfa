#include "Scripts/Map/Regions/MapBackgroundOverlay.h"

#include "Engine/Data/Register.h"

REGISTER(MapBackgroundOverlay)
