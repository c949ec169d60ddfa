#include "Engine/Walking/NavMap.h"

#include "Engine/Data/Register.h"

REGISTER(NavMap)
