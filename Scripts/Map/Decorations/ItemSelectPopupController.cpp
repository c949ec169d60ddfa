#include "Scripts/Map/Decorations/ItemSelectPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(ItemSelectPopupController)
