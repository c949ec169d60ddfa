#include "Engine/Scene/Scenes.h"

#include <gmock/gmock.h>

#include "Engine/Content/Template.h"
#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/Scene/Probe.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

class ScenesTest : public testing::Test {
 protected:
  /// A scene's file with one root that holds a probe.
  static void Put(const std::string& scene, const std::string& root) {
    TemplateNode node{.name = root};
    node.components["Probe"] = ValueMap();
    auto file = std::make_shared<SceneFile>(TemplateNode{.name = scene, .children = {node}});
    Assets::Put(typeid(SceneFile), scene, file);
  }
  /// The called hooks, without ticks.
  static Probe::Lines Heard() {
    Probe::Lines heard = Probe::Heard();
    std::erase_if(heard, [](const std::string& line) { return line.ends_with("Tick"); });
    return heard;
  }

  ScenesTest() {
    Put("Map", "map");
    Put("Board", "board");
  }

  TestEngine engine;
  LogLines log;
};

Task<> Await(Task<> task, std::string name) {
  TaskOutcome outcome = co_await Outcome(task);
  constexpr const char* Ends[] = {"running", "done", "failed", "stopped"};
  Probe::heard.push_back(name + " " + Ends[static_cast<int>(outcome.status)]);
}

TEST_F(ScenesTest, LoadingAloneReplacesAllButWhatPersists) {
  Await(Scenes::Load("Map"), "load");
  EXPECT_TRUE(Scenes::IsLoading());
  EXPECT_FALSE(Scenes::IsLoaded("Map"));
  engine.Step();
  EXPECT_THAT(Heard(), ElementsAre("map OnCreated", "map OnActivated", "load done"));
  EXPECT_EQ(World::ActiveScene().Name(), "Map");

  auto kept = SceneObject::Make("kept");
  auto below = SceneObject::Make("below", kept);
  below->Persist();
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("below hangs below kept")));
  kept->Persist();
  Scenes::Load("Board");
  engine.Step();
  EXPECT_THAT(Heard(), ElementsAre("map OnStarted", "map OnDeactivated", "map OnDestroyed",
                                   "board OnCreated", "board OnActivated"));
  EXPECT_TRUE(below);
  EXPECT_FALSE(Scenes::IsLoaded("Map"));
}

TEST_F(ScenesTest, ScenesStandBesideEachOther) {
  Scenes::Load("Map");
  Scenes::Load("Board", Scenes::Mode::Beside);
  engine.Step();
  EXPECT_TRUE(World::FindByName("map"));
  EXPECT_TRUE(World::FindByName("board"));
  EXPECT_EQ(SceneObject::Make("new")->GetScene()->Name(), "Map");
  Scenes::Unload("Map");
  engine.Step();
  EXPECT_FALSE(World::FindByName("map"));
  EXPECT_EQ(World::ActiveScene().Name(), "Board");
}

TEST_F(ScenesTest, LoadingAloneEndsOtherLoads) {
  Await(Scenes::Load("Board", Scenes::Mode::Beside), "board");
  Await(Scenes::LoadInBackground("Board", Scenes::Mode::Beside), "read board");
  Await(Scenes::Load("Map"), "map");
  engine.Step(3);
  EXPECT_FALSE(Scenes::IsLoaded("Board"));
  EXPECT_FALSE(Scenes::IsLoading());
  Probe::Lines heard = Heard();
  EXPECT_THAT(heard, Contains("board stopped"));
  EXPECT_THAT(heard, Contains("read board stopped"));
  EXPECT_THAT(heard, Contains("map done"));
}

TEST_F(ScenesTest, AHookThatLoadsAloneEndsTheLoadsOfItsFrame) {
  Put("Title", "title");
  Probe::then = [](Probe& probe, const std::string& hook) {
    if (probe.Object()->Name() == "board" && hook == "OnCreated") Scenes::Load("Map");
  };
  Scenes::Load("Board", Scenes::Mode::Beside);
  Await(Scenes::Load("Title", Scenes::Mode::Beside), "title");
  engine.Step();
  EXPECT_THAT(Heard(), ElementsAre("board OnCreated", "board OnActivated", "title stopped"));
}

TEST_F(ScenesTest, AMissingSceneChangesNothing) {
  Scenes::Load("Map");
  engine.Step();
  Await(Scenes::Load("Nowhere"), "load");
  Await(Scenes::LoadInBackground("Nowhere"), "read");
  Await(Scenes::Unload("Nowhere"), "unload");
  Scenes::Load("Nowhere");
  Heard();
  engine.Step();
  EXPECT_THAT(Heard(), testing::IsSupersetOf({"load failed", "read failed", "unload failed"}));
  EXPECT_TRUE(Scenes::IsLoaded("Map"));
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("Nowhere")));
}

Task<> LoadFrom(std::string scene) { co_await Scenes::Load(scene); }

TEST_F(ScenesTest, ALoadOutlivesWhoBeganIt) {
  auto popup = SceneObject::Make("popup");
  popup->Add<Probe>()->StartRoutine([] { return LoadFrom("Map"); });
  popup->Destroy();
  engine.Step();
  EXPECT_TRUE(Scenes::IsLoaded("Map"));
}

TEST_F(ScenesTest, WhatIsAlwaysMadeAgainLetsTheSceneEnd) {
  Scenes::Load("Map");
  engine.Step();
  Probe::then = [](Probe&, const std::string& hook) {
    if (hook == "OnDestroyed") SceneObject::Make("again")->Add<Probe>();
  };
  Scenes::Load("Board");
  engine.Step();
  EXPECT_FALSE(World::FindByName("again"));
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("Map are made again")));
}

}  // namespace
