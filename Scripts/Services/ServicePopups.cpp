#include "Engine/Data/Register.h"
#include "Scripts/Services/TOSPopupController.h"
#include "Scripts/Services/TextCrmPopupController.h"

REGISTER(TOSPopupController)
REGISTER(TextCrmPopupController)
