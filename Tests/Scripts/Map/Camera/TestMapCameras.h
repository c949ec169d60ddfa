#pragma once

#include "Engine/Content/ContentFiles.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

/// The map's cameras and touches over an empty land.
class TestMapCameras : public TestInterfaceRoot {
 public:
  explicit TestMapCameras(int width = 1080, int height = 1920) : TestInterfaceRoot(width, height) {
    ContentFiles::Add("map cameras", {{"Templates/TestMapCameras.json", R"({
      "MapGeometryManager": { "mapCamera": "Camera", "cinematicCamera": "CinematicCamera", "cameraTarget": "CameraTarget",
                              "cameraGroup": "CameraGroup", "inputController": "Fingers" },
      "children": { "Cameras": { "extends": "MapCameras" } } })"}});
    map = Templates::Make("TestMapCameras");
    view = MapGeometryManager::Instance()->MapCamera();
    StepSeconds(0.5);
  }

  void Turn(int width, int height) {
    GetWindow().Resize(width, height);
    Report({.kind = WindowEvent::Kind::Resized});
    StepSeconds(0.5);
  }
  Vector2 Place() const { return view->Object()->Position().Flat(); }
  float Size() const { return view->Get<Camera>()->Size(); }
  Vector2 LandUnder(Vector2 pixels) const {
    return view->Get<Camera>()->ScreenToWorld(pixels).Flat();
  }

  Ref<SceneObject> map;
  Ref<MapCamera> view;
};
