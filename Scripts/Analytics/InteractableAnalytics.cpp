#include "Scripts/Analytics/InteractableAnalytics.h"

#include "Engine/Data/Register.h"

REGISTER(InteractableAnalytics)
