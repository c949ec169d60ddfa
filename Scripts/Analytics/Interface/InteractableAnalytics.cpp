#include "Scripts/Analytics/Interface/InteractableAnalytics.h"

#include "Engine/Data/Register.h"

REGISTER(InteractableAnalytics)
