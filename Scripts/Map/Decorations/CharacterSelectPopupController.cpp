#include "Scripts/Map/Decorations/CharacterSelectPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(CharacterSelectPopupController)
