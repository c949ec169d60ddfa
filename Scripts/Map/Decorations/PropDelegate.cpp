#include "Scripts/Map/Decorations/PropDelegate.h"

#include "Engine/Data/Register.h"

REGISTER(PropDelegate)
