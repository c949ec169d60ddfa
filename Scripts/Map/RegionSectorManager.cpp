#include "Scripts/Map/RegionSectorManager.h"

#include "Engine/Data/Register.h"

REGISTER(RegionSectorManager)
