#include "Engine/Cameras/VirtualCamera.h"

#include <gtest/gtest.h>

#include "Engine/Cameras/CameraConfiner.h"
#include "Engine/Cameras/CameraDirector.h"
#include "Engine/Cameras/CameraNoise.h"
#include "Engine/Cameras/TargetGroup.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Collider.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// A screen twice as wide as high, a land of 40 x 20 units, and a camera that follows a lantern.
class VirtualCameraTest : public testing::Test {
 protected:
  VirtualCameraTest() {
    _camera->Object()->Add<CameraDirector>();
    _land->SetSize({40, 20});
    _own = AddCamera("Own", _lantern, 4);
  }

  Ref<VirtualCamera> AddCamera(const char* name, const Ref<SceneObject>& followed, float size) {
    auto camera = SceneObject::Make(name)->Add<VirtualCamera>();
    camera->Follow(followed);
    camera->SetSize(size);
    camera->Object()->Add<CameraConfiner>()->SetBounds(_land);
    return camera;
  }

  Vector2 Place() const { return _camera->Object()->Position().Flat(); }

  TestEngine _engine{2000, 1000};
  Ref<Camera> _camera = SceneObject::Make("Camera")->Add<Camera>();
  Ref<BoxCollider> _land = SceneObject::Make("Land")->Add<BoxCollider>();
  Ref<SceneObject> _lantern = SceneObject::Make("Lantern");
  Ref<VirtualCamera> _own;
};

TEST_F(VirtualCameraTest, FollowsWithinTheBoundsAndNeverShowsWhatLiesBeyond) {
  struct {
    Vector2 lantern;
    float size;
    Vector2 place;
    float seen;
    bool isHeldBack;
  } cases[] = {
      {{3, 2}, 4, {3, 2}, 4, false},
      {{19, 2}, 4, {12, 2}, 4, true},
      {{-50, -50}, 4, {-12, -6}, 4, true},
      {{3, 2}, 30, {0, 0}, 10, true},
  };
  for (const auto& [lantern, size, place, seen, isHeldBack] : cases) {
    _lantern->SetPosition(lantern);
    _own->SetSize(size);
    _engine.Step();
    EXPECT_EQ(Place(), place);
    EXPECT_EQ(_camera->Size(), seen);
    EXPECT_EQ(_own->Get<CameraConfiner>()->HasDisplaced(), isHeldBack);
  }
  _land->Object()->Destroy();
  _lantern->SetPosition({90, 0});
  _own->SetSize(4);
  _engine.Step(2);
  EXPECT_EQ(Place(), Vector2(12, 0)) << "the edge stays where it was until there is another land";
}

TEST_F(VirtualCameraTest, GlidesToTheOneThatCountsAndBack) {
  auto quest = AddCamera("Quest", nullptr, 6);
  quest->Object()->SetPosition({8, 0});
  quest->Object()->SetActive(false);
  _engine.Step();
  EXPECT_EQ(Place(), Vector2()) << "the first picture needs no way there";

  quest->Object()->SetActive(true);
  _engine.StepSeconds(0.5);
  EXPECT_NEAR(Place().x, 4, 0.2f);
  EXPECT_NEAR(_camera->Size(), 5, 0.1f);
  _engine.StepSeconds(0.6);
  EXPECT_EQ(Place(), Vector2(8, 0));

  quest->Object()->Destroy();
  _engine.Step(2);
  EXPECT_GT(Place().x, 7.9f) << "also when it has gone";
  _engine.StepSeconds(1);
  EXPECT_EQ(Place(), Vector2());
}

TEST_F(VirtualCameraTest, BringsAllOfAGroupIntoThePicture) {
  auto group = SceneObject::Make("Group")->Add<TargetGroup>();
  auto bird = SceneObject::Make("Bird");
  auto camera = AddCamera("Group camera", group->Object(), 1);
  auto framing = camera->Object()->Add<GroupFraming>();
  framing->SetMinimumSize(3);
  _lantern->SetPosition({-7, 0});
  bird->SetPosition({7, 2});

  group->SetTargets({{_lantern}, {bird}, {SceneObject::Make("Ghost"), 0}});
  _engine.StepSeconds(1.1);
  EXPECT_EQ(Place(), Vector2(0, 1));
  Rect seen = _camera->View();
  EXPECT_NEAR(seen.width * 0.8f, 16, 1e-3f) << "a unit around either, and some air";

  bird->Destroy();
  _engine.Step(2);
  EXPECT_EQ(Place(), Vector2(-7, 0));
  EXPECT_EQ(_camera->Size(), 3);

  group->SetTargets({});
  _engine.Step();
  EXPECT_EQ(Place(), Vector2(-7, 0)) << "without anybody it stays";
}

TEST_F(VirtualCameraTest, TremblesWithoutMovingFromItsPlace) {
  _lantern->SetPosition({1, 1});
  auto noise = _own->Object()->Add<CameraNoise>();
  noise->SetProfile(std::make_shared<const NoiseProfile>(NoiseProfile{.strength = 0.5f}));
  _engine.Step(3);
  EXPECT_GT(_camera->ShakeOffset().Length(), 0);
  EXPECT_LE(_camera->ShakeOffset().Length(), 0.71f);
  EXPECT_EQ(Place(), Vector2(1, 1));
  noise->SetAmplitude(0);
  _engine.Step();
  EXPECT_EQ(_camera->ShakeOffset(), Vector2());
}

TEST_F(VirtualCameraTest, LeavesAStillPictureUntouched) {
  _engine.Step(2);
  unsigned version = _camera->Object()->PlaceVersion();
  _engine.Step(5);
  EXPECT_EQ(_camera->Object()->PlaceVersion(), version);
}

}  // namespace
