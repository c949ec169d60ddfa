#include "Scripts/LiveEvents/HotStreak/HotStreak5LevelsEventAnimationHelper.h"

#include "Engine/Data/Register.h"

REGISTER(HotStreak5LevelsEventAnimationHelper)
