#include "Scripts/Map/Decorations/CustomPropGroup.h"

#include "Engine/Data/Register.h"

REGISTER(CustomPropGroup)
