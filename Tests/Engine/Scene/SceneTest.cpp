#include <gtest/gtest.h>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/TestEngine.h"

namespace {

std::vector<std::string> heard;

class Listener : public Component {
  FIELDS(Component, _size)

 public:
  Task<> Blink() {
    for (;;) {
      heard.push_back("blink");
      co_await NextFrame();
    }
  }

 private:
  void Hear(std::string what) { heard.push_back(Object()->Name() + " " + what); }
  void OnCreated() override { Hear("created"); }
  void OnActivated() override { Hear("activated"); }
  void OnDeactivated() override { Hear("deactivated"); }
  void OnStarted() override { Hear("started"); }
  void Tick() override { Hear("tick"); }
  void OnDestroyed() override { Hear("destroyed"); }

  int _size = 3;
};
REGISTER(Listener)

using Lines = std::vector<std::string>;
Lines Heard() { return std::exchange(heard, {}); }

TEST(SceneTest, HooksRunInTheirOrder) {
  TestEngine engine;
  Heard();
  auto parent = SceneObject::Make("parent");
  auto child = SceneObject::Make("child", parent);
  child->Add<Listener>();
  EXPECT_EQ(Heard(), (Lines{"child created", "child activated"}));
  engine.Step();
  EXPECT_EQ(Heard(), (Lines{"child started", "child tick"}));
  parent->SetActive(false);
  parent->SetActive(true);
  EXPECT_EQ(Heard(), (Lines{"child deactivated", "child activated"}));
  EXPECT_TRUE(World::FindAny<Listener>());
  parent->Destroy();
  EXPECT_FALSE(World::FindAny<Listener>());
  EXPECT_FALSE(parent);
  EXPECT_EQ(parent->Name(), "parent") << "usable until the removal";
  engine.Step();
  EXPECT_EQ(Heard(), (Lines{"child tick", "child deactivated", "child destroyed"}));
  EXPECT_THROW(child->Name(), std::logic_error);
}

TEST(SceneTest, RoutinesEndWithTheirObject) {
  TestEngine engine;
  auto object = SceneObject::Make("lamp");
  auto listener = object->Add<Listener>();
  Heard();
  listener->StartRoutine(&Listener::Blink);
  object->SetActive(false);
  engine.Step(3);
  EXPECT_EQ(Heard(), (Lines{"blink", "lamp deactivated"}));
}

}  // namespace
