#include "Scripts/UI/Framework/ComponentController.h"

#include "Engine/Data/Register.h"

REGISTER(ComponentController)
