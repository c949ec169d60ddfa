#include "Scripts/Map/Regions/ActiveStateChangeNotifier.h"

#include "Engine/Data/Register.h"

REGISTER(ActiveStateChangeNotifier)
