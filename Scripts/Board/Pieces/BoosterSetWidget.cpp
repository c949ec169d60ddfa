#include "Scripts/Board/Pieces/BoosterSetWidget.h"

#include "Engine/Data/Register.h"

REGISTER(BoosterSetWidget)
