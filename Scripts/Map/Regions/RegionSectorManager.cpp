#include "Scripts/Map/Regions/RegionSectorManager.h"

#include "Engine/Data/Register.h"

REGISTER(RegionSectorManager)
