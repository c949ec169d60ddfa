#pragma once

#include "Scripts/App/Core/Singletons.h"

struct AndroidBackButtonEvent;
struct StartupCompleteEvent;

/// Shows and hides the world map, and tells when it is ready for the player. Its existence tells
/// that the map scene is loaded.
class MapController : public SceneSingleton<MapController> {
  FIELDS(SceneSingleton<MapController>, _mapRoot)

 public:
  void EnableMaps(bool enable, bool firstTimeLoad);
  bool MapIsReady() const { return _mapIsReady; }
  void SetMapIsReady(bool ready) { _mapIsReady = ready; }
  int CurrentMapId() const { return _currentMapId; }
  void RefreshMapState(int regionID, float time, bool resetNavLinks) {}
  void SpawnRefillLivesSequence() {}

  // One stay on the map, for the statistics.
  void MarkSessionStart() {}
  void MarkSessionEnd() {}

 protected:
  void OnStarted() override;

 private:
  Task<> WaitForSectors();
  void OnStartupComplete(const StartupCompleteEvent& event);
  void OnAndroidBackButton(const AndroidBackButtonEvent& event);

  Ref<SceneObject> _mapRoot;
  bool _mapIsReady = false;
  int _currentMapId = 1;
};
