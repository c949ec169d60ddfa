#include "Scripts/LevelFlow/MovesCounter.h"

#include "Engine/Data/Register.h"

REGISTER(MovesCounter)
