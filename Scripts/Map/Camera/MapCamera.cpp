#include "Scripts/Map/Camera/MapCamera.h"

#include "Engine/Data/Register.h"

REGISTER(MapCamera)
