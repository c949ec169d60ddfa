#include "Scripts/Map/Characters/InteractivePropManager.h"

#include "Engine/Data/Register.h"

REGISTER(InteractivePropManager)
