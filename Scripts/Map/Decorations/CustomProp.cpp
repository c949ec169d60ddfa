#include "Scripts/Map/Decorations/CustomProp.h"

#include "Engine/Data/Register.h"

REGISTER(CustomProp)
