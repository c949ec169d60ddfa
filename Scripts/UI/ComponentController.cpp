#include "Scripts/UI/ComponentController.h"

#include "Engine/Data/Register.h"

REGISTER(ComponentController)
