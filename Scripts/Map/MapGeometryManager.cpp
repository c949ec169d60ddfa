#include "Scripts/Map/MapGeometryManager.h"

#include "Engine/Data/Register.h"

REGISTER(MapGeometryManager)
REGISTER(MapCamera)
