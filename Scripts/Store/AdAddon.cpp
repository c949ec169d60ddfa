#include "Scripts/Store/AdAddon.h"

#include "Engine/Data/Register.h"

REGISTER(AdAddon)
