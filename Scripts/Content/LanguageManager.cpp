#include "Scripts/Content/LanguageManager.h"

#include "Engine/Data/Register.h"

REGISTER(LanguageManager)
