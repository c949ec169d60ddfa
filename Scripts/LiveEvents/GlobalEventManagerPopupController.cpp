#include "Scripts/LiveEvents/GlobalEventManagerPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GlobalEventManagerPopupController)
