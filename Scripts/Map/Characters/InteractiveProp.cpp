#include "Scripts/Map/Characters/InteractiveProp.h"

#include "Engine/Data/Register.h"

REGISTER(InteractiveProp)
