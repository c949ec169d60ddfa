#include "Scripts/LiveEvents/StreakLeague/AfterLevel/BeanMachine.h"

#include "Engine/Data/Register.h"

REGISTER(BeanMachine)
