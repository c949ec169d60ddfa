#include "Engine/Depth/IsoObject.h"

#include "Engine/Data/Register.h"

REGISTER(IsoObject)
