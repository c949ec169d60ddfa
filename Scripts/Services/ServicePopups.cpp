#include "Engine/Data/Register.h"
#include "Scripts/Services/TextCrmPopupController.h"

REGISTER(TextCrmPopupController)
