#include "Scripts/LevelEditor/Dialogs/LevelBoosterSetting.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Pieces/Boosters/Breaker.h"

REGISTER(LevelBoosterSetting)

LevelBoosterSetting::LevelBoosterSetting()
    : BoosterListPanel(&LevelProfile::AllowedBoosters, 5, &Breaker::IsKind) {}
