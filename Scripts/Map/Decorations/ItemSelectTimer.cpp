#include "Scripts/Map/Decorations/ItemSelectTimer.h"

#include "Engine/Data/Register.h"

REGISTER(ItemSelectTimer)
