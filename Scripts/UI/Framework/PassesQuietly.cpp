#include "Scripts/UI/Framework/PassesQuietly.h"

#include "Engine/Data/Register.h"

REGISTER(PassesQuietly)
