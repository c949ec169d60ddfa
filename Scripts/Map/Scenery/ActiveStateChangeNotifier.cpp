#include "Scripts/Map/Scenery/ActiveStateChangeNotifier.h"

#include "Engine/Data/Register.h"

REGISTER(ActiveStateChangeNotifier)
