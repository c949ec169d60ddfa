// What is still to be built, in its simplest form, so that the game can start meanwhile. Whoever
// builds one of these classes takes its part out of here.

#include "Engine/Data/Register.h"
#include "Scripts/UI/LifeRefillPopupController.h"

REGISTER(LifeRefillPopupController)
