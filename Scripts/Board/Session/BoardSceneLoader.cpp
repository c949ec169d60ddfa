#include "Scripts/Board/Session/BoardSceneLoader.h"

#include "Engine/Data/Register.h"

REGISTER(BoardSceneLoader)
