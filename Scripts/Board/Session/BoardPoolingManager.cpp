#include "Scripts/Board/Session/BoardPoolingManager.h"

#include "Engine/Data/Register.h"

REGISTER(BoardPoolingManager)
