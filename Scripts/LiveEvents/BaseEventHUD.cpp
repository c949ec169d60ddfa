#include "Scripts/LiveEvents/BaseEventHUD.h"

#include "Engine/Data/Register.h"

REGISTER(BaseEventHUD)
