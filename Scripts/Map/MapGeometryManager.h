#pragma once

#include "Scripts/App/Core/Singletons.h"

/// The camera over the world map.
class MapCamera : public Component {
  FIELDS(Component)

 public:
  /// Looks at the player's main character, if there is one.
  void CenterOnCharacter() {}
};

/// Knows the objects of the map scene that its parts share.
class MapGeometryManager : public SceneSingleton<MapGeometryManager> {
  FIELDS(SceneSingleton<MapGeometryManager>, _mapCamera)

 public:
  const Ref<::MapCamera>& MapCamera() const { return _mapCamera; }

 private:
  Ref<::MapCamera> _mapCamera;
};
