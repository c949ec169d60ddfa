#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"

#include "Engine/Data/Register.h"

REGISTER(BaseEventHUD)
