#include "Scripts/Map/Characters/WaypointManager.h"

#include "Engine/Data/Register.h"

REGISTER(WaypointManager)
