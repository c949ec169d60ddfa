#include "Scripts/Map/Regions/MapGeometryManager.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Walking/NavMap.h"
#include "Scripts/Map/Camera/Map2DInputController.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Characters/CollisionManager.h"
#include "Scripts/Map/Characters/InteractivePropManager.h"
#include "Scripts/Map/Characters/WaypointManager.h"
#include "Scripts/Map/Scenery/MapBackgroundOverlay.h"

REGISTER(MapGeometryManager)
