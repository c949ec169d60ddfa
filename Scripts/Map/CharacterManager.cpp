#include "Scripts/Map/CharacterManager.h"

#include "Engine/Data/Register.h"

REGISTER(CharacterManager)
