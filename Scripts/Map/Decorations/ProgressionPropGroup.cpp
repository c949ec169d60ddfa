#include "Scripts/Map/Decorations/ProgressionPropGroup.h"

#include "Engine/Data/Register.h"

REGISTER(ProgressionPropGroup)
