#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/Singletons.h"

class Canvas;
class CollisionManager;
class InteractivePropManager;
class Map2DInputController;
class MapBackgroundOverlay;
class MapCamera;
class MapCinematicCamera;
class NavMap;
class WaypointManager;

/// Knows the objects of the map scene that its parts share.
class MapGeometryManager : public SceneSingleton<MapGeometryManager> {
  FIELDS(SceneSingleton<MapGeometryManager>, _mapCamera, _cinematicCamera, _cameraTarget,
         _cameraGroup, _inputController, _mapOverlay, _navMap, _worldCanvas, introEffect,
         waypointManager, interactivePropManager, collisionManager)

 public:
  const Ref<::MapCamera>& MapCamera() const { return _mapCamera; }
  const Ref<MapCinematicCamera>& CinematicCamera() const { return _cinematicCamera; }
  const Ref<SceneObject>& CameraTarget() const { return _cameraTarget; }
  const Ref<SceneObject>& CameraGroup() const { return _cameraGroup; }
  const Ref<Map2DInputController>& InputController() const { return _inputController; }
  const Ref<MapBackgroundOverlay>& MapOverlay() const { return _mapOverlay; }
  const Ref<::NavMap>& NavMap() const { return _navMap; }
  const Ref<Canvas>& WorldCanvas() const { return _worldCanvas; }

  Asset<Template> introEffect;  ///< sparkles where a decoration comes in
  Ref<WaypointManager> waypointManager;
  Ref<InteractivePropManager> interactivePropManager;
  Ref<CollisionManager> collisionManager;

 private:
  Ref<::MapCamera> _mapCamera;
  Ref<MapCinematicCamera> _cinematicCamera;
  Ref<SceneObject> _cameraTarget, _cameraGroup;
  Ref<Map2DInputController> _inputController;
  Ref<MapBackgroundOverlay> _mapOverlay;
  Ref<::NavMap> _navMap;
  Ref<Canvas> _worldCanvas;
};
