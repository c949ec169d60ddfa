#include "Scripts/Board/Session/BoardHUD.h"

#include "Engine/Data/Register.h"

REGISTER(BoardHUD)
