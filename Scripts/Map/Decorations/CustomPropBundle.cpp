#include "Scripts/Map/Decorations/CustomPropBundle.h"

#include "Engine/Data/Register.h"

REGISTER(CustomPropBundle)
