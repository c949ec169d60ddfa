#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueBeanTween.h"

#include "Engine/Data/Register.h"

REGISTER(InfiniteStreakLeagueBeanTween)
