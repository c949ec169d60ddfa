#include "Scripts/LiveEvents/EndOfContentPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(EndOfContentPopupController)
REGISTER(EndOfContentPopupControllerV2)
REGISTER(EndOfContentRulesPopupController)
