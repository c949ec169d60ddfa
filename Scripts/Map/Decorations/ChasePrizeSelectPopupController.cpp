#include "Scripts/Map/Decorations/ChasePrizeSelectPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(ChasePrizeSelectPopupController)
