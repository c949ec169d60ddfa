#include "Scripts/Map/Camera/Map2DInputController.h"

#include "Engine/Data/Register.h"

REGISTER(Map2DInputController)
