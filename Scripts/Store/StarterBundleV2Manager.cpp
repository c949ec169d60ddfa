#include "Scripts/Store/StarterBundleV2Manager.h"

#include "Engine/Data/Register.h"

REGISTER(StarterBundleV2Manager)
