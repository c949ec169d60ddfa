#include "Scripts/Services/SDKManager.h"

#include "Engine/Data/Register.h"

REGISTER(SDKManager)
