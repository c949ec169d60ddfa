#include "Engine/Data/Register.h"
#include "Scripts/Services/Popups/TextCrmPopupController.h"

REGISTER(TextCrmPopupController)
