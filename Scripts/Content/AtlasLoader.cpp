#include "Scripts/Content/AtlasLoader.h"

#include "Engine/Data/Register.h"

REGISTER(AtlasLoader)
