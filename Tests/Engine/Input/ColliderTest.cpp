#include "Engine/Input/Collider.h"

#include <gtest/gtest.h>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Layers.h"
#include "Engine/Drawing/Renderer.h"
#include "Tests/Engine/TestEngine.h"

namespace {

int touched = 0;

class Bumper : public Component {
  FIELDS(Component)

 private:
  void OnTouching(Ref<Collider>) override { ++touched; }
};
REGISTER(Bumper)

class ColliderTest : public testing::Test {
 protected:
  template <class T>
  static Ref<T> Make(Vector3 place, float turn = 0) {
    auto object = SceneObject::Make("Collider");
    object->SetPosition(place);
    object->SetLocalRotation(Quaternion::Euler({0, 0, turn}));
    return object->Add<T>();
  }

  TestEngine _engine;
};

TEST_F(ColliderTest, KnowsWhatItTouches) {
  Ref<BoxCollider> box = Make<BoxCollider>({0, 0}, 45);  // reaches 0.707 along the axes
  EXPECT_TRUE(box->Contains({0.7f, 0}));
  EXPECT_FALSE(box->Contains({0.4f, 0.4f}));
  struct Case {
    Vector2 place;
    float turn;
    bool touchesBox, touchesCircle;
  };
  for (const Case& at : {Case{{1.2f, 0}, 0, true, true}, Case{{1.25f, 0}, 0, false, false},
                         Case{{0.9f, 0.9f}, 45, false, false}, Case{{0.6f, 0.6f}, 45, true, true},
                         // The corner of an upright box reaches farther than a circle.
                         Case{{0.8f, 0.8f}, 0, true, false}}) {
    EXPECT_EQ(box->Touches(*Make<BoxCollider>(at.place, at.turn)), at.touchesBox) << at.place.x;
    EXPECT_EQ(box->Touches(*Make<CircleCollider>(at.place)), at.touchesCircle) << at.place.x;
    EXPECT_EQ(Make<CircleCollider>(at.place)->Touches(*box), at.touchesCircle) << at.place.x;
  }
}

TEST_F(ColliderTest, FindsTheNearestToTheViewer) {
  auto far = Make<BoxCollider>({0, 0, 5}), near = Make<BoxCollider>({0, 0, 1});
  EXPECT_EQ(Collider::At({0.2f, 0.2f}, Layers::Everything), near);
  far->Object()->Add<SpriteRenderer>()->SetOrder(3);
  near->Object()->Add<SpriteRenderer>();
  EXPECT_EQ(Collider::At({0.2f, 0.2f}, Layers::Everything), far) << "it is drawn later";
  far->Object()->SetLayer(8);
  EXPECT_EQ(Collider::At({0.2f, 0.2f}, Layers::Bit(0)), near);
  near->SetEnabled(false);
  EXPECT_FALSE(Collider::At({0.2f, 0.2f}, Layers::Bit(0)));
  far->Object()->SetLocalScale({0, 0, 1});
  EXPECT_FALSE(Collider::At({5, 5}, Layers::Everything)) << "it has shrunk to nothing";
}

TEST_F(ColliderTest, TellsOnceThatATouchBegan) {
  auto box = Make<BoxCollider>({0, 0});
  box->Object()->Add<Bumper>();
  auto piece = Make<BoxCollider>({0, 1});  // neighbours only meet
  auto step = [&](float y) {
    piece->Object()->SetPosition({0, y});
    _engine.Step();
    return std::exchange(touched, 0);
  };
  EXPECT_EQ(step(1), 0);
  EXPECT_EQ(step(0.9f), 1);
  EXPECT_EQ(step(0.5f), 0);
  piece->SetEnabled(false);
  EXPECT_EQ(step(0.5f), 0);
  piece->SetEnabled(true);
  EXPECT_EQ(step(0.5f), 1);
  EXPECT_EQ(step(3), 0);
  EXPECT_EQ(step(0.5f), 1);
}

}  // namespace
