#include "Scripts/Map/Camera/MapCinematicCamera.h"

#include "Engine/Data/Register.h"

REGISTER(MapCinematicCamera)
