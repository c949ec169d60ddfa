#include "Scripts/Map/Camera/MapCamera.h"

#include <gtest/gtest.h>

#include "Engine/Input/Fingertip.h"
#include "Scripts/Map/Camera/PlaceFraming.h"
#include "Tests/Scripts/Map/Camera/TestMapCameras.h"

namespace {

class MapCameraTest : public testing::Test {
 protected:
  TestMapCameras map;
  Fingertip finger{map};
};

TEST_F(MapCameraTest, TheLandStaysUnderTheFingerAndGlidesOnAsFastAsItWas) {
  Vector2 touched = map.LandUnder({540, 960});
  finger.Land(Vector2(540, 960));
  for (int i = 0; i < 10; ++i) {
    finger.MoveBy({18, -12});
    EXPECT_LT(Distance(map.LandUnder({540 + 18 * (i + 1.f), 960 - 12 * (i + 1.f)}), touched),
              1e-3f);
  }
  Vector2 before = map.Place();
  finger.Leave();
  Vector2 step = map.Place() - before;
  EXPECT_NEAR(step.x, -18 * map.Size() / 960, 0.02f);
  EXPECT_NEAR(step.y, 12 * map.Size() / 960, 0.02f);

  map.StepSeconds(1.3);
  Vector2 rest = map.Place();
  EXPECT_LT(rest.x, before.x + 5 * step.x);
  map.Step(5);
  EXPECT_EQ(map.Place(), rest);

  finger.Land(Vector2(540, 960));
  finger.MoveBy({50, 0});
  map.Step(2);
  rest = map.Place();
  finger.Leave();
  map.StepSeconds(0.2);
  EXPECT_EQ(map.Place(), rest) << "a finger that has stopped throws nothing";
}

TEST_F(MapCameraTest, ShowsNoEdgeOfTheWorldAndTurnsAroundThereAtOnce) {
  for (int i = 0; i < 8; ++i) finger.Drag(Vector2(100, 960), {900, 300});
  map.StepSeconds(2);
  Rect seen = map.view->Get<Camera>()->View();
  EXPECT_NEAR(seen.x, -16, 1e-3f);
  EXPECT_NEAR(seen.y, -15, 1e-3f);
  Vector2 touched = map.LandUnder({540, 960});
  finger.Land(Vector2(540, 960));
  finger.MoveBy({-60, -60});
  EXPECT_LT(Distance(map.LandUnder({480, 900}), touched), 1e-3f);
}

TEST_F(MapCameraTest, APinchGoesALittleTooFarAndSpringsBack) {
  Fingertip other(map, 1);
  EXPECT_EQ(map.Size(), 12);
  finger.Land(Vector2(400, 960));
  other.Land(Vector2(600, 960));
  finger.MoveBy({-25, 0});
  other.MoveBy({25, 0});
  EXPECT_NEAR(map.Size(), 12 * 200 / 250.f, 0.01f) << "the land stays under both";
  finger.MoveBy({-300, 0});
  EXPECT_NEAR(map.Size(), 5.5f, 1e-3f);
  finger.Leave();
  other.Leave();
  map.StepSeconds(0.2);
  EXPECT_EQ(map.Size(), 6);
  EXPECT_EQ(map.view->ZoomLowerLimit(), 6);

  finger.Turn(Vector2(540, 960), -40);
  map.StepSeconds(2);
  EXPECT_FLOAT_EQ(map.Size(), 14.2f);

  finger.Tap(Vector2(540, 960));
  EXPECT_FLOAT_EQ(map.Size(), 14.2f);
  finger.Tap(Vector2(540, 960));
  map.StepSeconds(0.5);
  EXPECT_EQ(map.Size(), 12) << "two taps bring the first view back";
}

TEST_F(MapCameraTest, FollowsTheScreenWhenItTurns) {
  finger.Turn(Vector2(540, 960), 40);
  map.StepSeconds(2);
  map.Turn(1920, 1080);
  EXPECT_EQ(map.Size(), 4.5f) << "6 upright show as much as 3.4 on the side, which is too near";
  map.Turn(1080, 1920);
  EXPECT_NEAR(map.Size(), 4.5f * 16 / 9, 1e-3f);
}

TEST_F(MapCameraTest, APlaceAtTheLandsEdgeStandsClearOfAPopupAndThePlayersViewComesBack) {
  constexpr Rect Garden{4, -14, 3, 2};
  constexpr Insets Covered{.bottom = 500, .right = 300};
  auto isClear = [&] {
    const Rect seen = map.view->Get<Camera>()->View();
    const Vector2 screen = GameCanvas::Instance()->Canvas()->ScreenSize();
    return seen.Right() - Covered.right / screen.x * seen.width >= Garden.Right() - 1e-3f &&
           seen.y + Covered.bottom / screen.y * seen.height <= Garden.y + 1e-3f &&
           seen.Top() >= Garden.Top();
  };
  finger.Turn(Vector2(540, 960), 1);
  map.StepSeconds(2);
  const Vector2 place = map.Place();
  const float size = map.Size();
  EXPECT_FALSE(isClear());

  auto popup = SceneObject::Make("Popup");
  map.view->PlaceView()->Show(Garden, Covered, popup);
  map.StepSeconds(1.5);
  EXPECT_TRUE(isClear());
  map.Turn(1920, 1080);
  map.StepSeconds(1);
  EXPECT_TRUE(isClear()) << "it follows the screen";
  map.Turn(1080, 1920);
  popup->Destroy();
  map.StepSeconds(1.5);
  EXPECT_LT(Distance(map.Place(), place), 1e-3f);
  EXPECT_NEAR(map.Size(), size, 1e-3f);
}

TEST_F(MapCameraTest, ASceneFramesItsPeopleAndHandsItsShotOver) {
  auto camera = MapGeometryManager::Instance()->CinematicCamera();
  auto baker = SceneObject::Make("Baker"), miller = SceneObject::Make("Miller");
  baker->SetPosition({-4, -3});
  miller->SetPosition({-2, -1});
  camera->AddTarget({baker, miller}, 5, 1);
  camera->EnableCamera(true, 1, true, false);
  map.StepSeconds(1.5);
  EXPECT_EQ(map.Place(), Vector2(-3, -2));
  EXPECT_EQ(map.Size(), map.view->ZoomLowerLimit());

  auto dressed = SceneObject::Make("Baker in a hat");
  dressed->SetPosition({-8, -3});
  camera->ReplaceTarget(baker, dressed);
  map.StepSeconds(3);
  EXPECT_NEAR(map.Place().x, -5, 0.01f);

  float size = map.Size();
  camera->DisableCamera(true);
  map.StepSeconds(2);
  EXPECT_NEAR(map.Place().x, -5, 0.01f);
  EXPECT_EQ(map.Size(), size);

  camera->AddTarget(miller, 0, 1);
  camera->EnableCamera(true, 1, true, false);
  map.StepSeconds(1);
  camera->DisableCamera(false);
  map.StepSeconds(2);
  EXPECT_NEAR(map.Place().x, -5, 0.01f) << "back to where the player was";

  EXPECT_TRUE(map.view->IsPointInsideCameraShot(map.view->Get<Camera>()->ViewportToWorld({0, 1})));
  EXPECT_FALSE(map.view->IsPointInsideCameraShot({20, 0}));
}

}  // namespace
