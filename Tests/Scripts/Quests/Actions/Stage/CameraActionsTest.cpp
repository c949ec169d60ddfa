#include <gtest/gtest.h>

#include "Engine/Cameras/CameraNoise.h"
#include "Tests/Engine/Graphs/RunGraph.h"
#include "Tests/Scripts/Map/Camera/TestMapCameras.h"

namespace {

/// Scenes over an empty land on which a baker and a miller stand.
class CameraActionsTest : public testing::Test {
 protected:
  CameraActionsTest() {
    _baker->SetPosition({-4, -3});
    _miller->SetPosition({12, 4});
  }

  /// Plays the actions one after another.
  Ref<Graph> Play(const std::vector<std::string>& actions) {
    std::string file = R"({ "variables": { "Found": null }, "states": {)";
    for (std::size_t i = 0; i < actions.size(); ++i) {
      file += Format(R"("{0}": { "actions": )", i) + actions[i] +
              Format(R"(, "on": { "finished": "{0}" } }, )", i + 1);
    }
    file += Format(R"("{0}": {} } })", actions.size());
    return RunGraph(file);
  }

  TestMapCameras map;
  Ref<MapCinematicCamera> scene = MapGeometryManager::Instance()->CinematicCamera();

 private:
  Ref<SceneObject> _baker = SceneObject::Make("Baker"), _miller = SceneObject::Make("Miller");
};

TEST_F(CameraActionsTest, ASceneTurnsFromOneToTheOtherAndHandsItsShotOver) {
  Play({R"({ "EnableQuestCamera": { "targets": ["/Baker"] } })"});
  map.StepSeconds(1.5);
  EXPECT_EQ(map.Place(), Vector2(-4, -3));

  Ref<Graph> graph = Play({R"({ "SwitchQuestCameraTargets": { "targets": ["/Miller"] } })"});
  EXPECT_FALSE(scene->Object()->IsOn());
  EXPECT_EQ(graph->StateName(), "0");
  map.Step();
  EXPECT_TRUE(scene->Object()->IsOn()) << "off for one frame";
  EXPECT_EQ(graph->StateName(), "1");
  map.StepSeconds(1.5);
  EXPECT_EQ(map.Place(), Vector2(12, 4));

  Play({R"({ "EnableQuestCamera": { "enabled": false } })"});
  map.StepSeconds(1.5);
  EXPECT_FALSE(scene->Object()->IsOn());
  EXPECT_EQ(map.Place(), Vector2(12, 4));
}

TEST_F(CameraActionsTest, AViewOfItsOwnKeepsItsTargetsUnlessTheyAreCleared) {
  Ref<SceneObject> view = Templates::Make("QuestCamera");
  TargetGroup& group = *view->Find("Targets")->Get<TargetGroup>();
  auto enable = [&](const char* target, const char* clear) {
    Play({Format(R"({ "EnableVirtualCamera": { "cameraObject": "/QuestCamera", "targets": ["/{0}"],
                   "enabled": true, "clearTargetGroup": {1} } })",
                 target, clear)});
    map.StepSeconds(2);
    return group.Targets().size();
  };
  EXPECT_EQ(enable("Baker", "false"), 1u);
  EXPECT_EQ(map.Place(), Vector2(-4, -3));
  EXPECT_EQ(enable("Miller", "false"), 2u);
  EXPECT_EQ(enable("Miller", "true"), 1u);
  map.StepSeconds(2);
  EXPECT_NEAR(map.Place().x, 12, 0.01f);
  Play({R"({ "EnableVirtualCamera": { "cameraObject": "/Baker", "enabled": true } })"});
  EXPECT_TRUE(view->IsOn());
}

TEST_F(CameraActionsTest, TheGroundTremblesAndComesToRest) {
  Play(
      {R"({ "EnableQuestCamera": { "targets": ["/Baker"] } })",
       R"({ "VirtualCameraShake": { "noiseProfile": "CameraRumble", "duration": 0.5, "fallOff": [[0, 1], [1, 0.5]] } })"});
  map.StepSeconds(0.3);
  EXPECT_GT(map.view->Get<Camera>()->ShakeOffset().Length(), 0);
  map.StepSeconds(0.4);
  EXPECT_EQ(scene->Object()->Get<CameraNoise>()->Amplitude(), 0);
  EXPECT_EQ(map.view->Get<Camera>()->ShakeOffset(), Vector2());
}

TEST_F(CameraActionsTest, ThePlayersViewTakesPresetsAndTellsItsTarget) {
  const std::pair<const char*, float> cases[] = {
      {"MinZoom", map.view->ZoomLowerLimit()},
      {"MaxZoom", map.view->ZoomUpperLimit()},
      {"DefaultZoom", map.view->GetDefaultZoom()},
  };
  for (const auto& [level, size] : cases) {
    Play({Format(R"({ "SetMapCameraZoomLevel": { "zoomLevel": "{0}" } })", level)});
    map.Step();
    EXPECT_EQ(map.Size(), size) << level;
  }
  Ref<Graph> graph = Play({R"({ "GetCameraTarget": { "cameraTarget": "$Found" } })"});
  map.Step();
  EXPECT_EQ(graph->GetObject("Found"), MapGeometryManager::Instance()->CameraTarget());
}

}  // namespace
