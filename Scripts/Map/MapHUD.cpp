#include "Scripts/Map/MapHUD.h"

#include "Engine/Data/Register.h"

REGISTER(MapHUD)
