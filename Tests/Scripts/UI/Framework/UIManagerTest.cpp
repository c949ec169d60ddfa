#include "Scripts/UI/Framework/UIManager.h"

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

class TestRow : public ComponentController {
  FIELDS(ComponentController)
};
REGISTER(TestRow)
/// Has no template.
class UndrawnRow : public ComponentController {
  FIELDS(ComponentController)
};
REGISTER(UndrawnRow)

class UIManagerTest : public testing::Test {
 protected:
  UIManagerTest() {
    ContentFiles::Add("test", {{"Templates/TestRow.json", R"({ "rect": {}, "TestRow": {} })"}});
  }
  std::string Names() const {
    std::string names;
    for (const auto& child : list->Children()) names += child->Name() + " ";
    return names;
  }

  TestInterfaceRoot game;
  Ref<SceneObject> list = SceneObject::Make("List", game.canvas->GetHUDTransform());
  std::string told;
};

TEST_F(UIManagerTest, AddsComponentsWhereTheyAreWanted) {
  SceneObject::Make("Old", list);
  game.manager->AddMultipleComponents<TestRow>(
      list, 2, [&](std::vector<Ref<TestRow>> rows) { told += std::to_string(rows.size()); });
  game.manager->AddComponent<TestRow>(list,
                                      [&](Ref<TestRow> row) { row->Object()->SetName("Last"); });
  game.Step(3);
  EXPECT_EQ(told, "2");
  EXPECT_EQ(Names(), "TestRow TestRow Old Last ");

  game.manager->ReleaseComponent(list->Child(0));
  game.manager->ReleaseComponent(list->Find("Old"));
  EXPECT_EQ(Names(), "TestRow Old Last ") << "only what was made here is released";
}

TEST_F(UIManagerTest, QueuedComponentsComeInOrderEvenIfOneFails) {
  game.manager->QueueComponent<TestRow>(list, [&](Ref<TestRow> row) { told += row ? "a " : "- "; });
  game.manager->QueueComponent<UndrawnRow>(list, [&](auto row) { told += row ? "b " : "- "; });
  game.manager->QueueComponent<TestRow>(list, [&](Ref<TestRow> row) { told += row ? "c " : "- "; });
  game.Step(3);
  EXPECT_EQ(told, "a - c ");
}

TEST_F(UIManagerTest, BringsOneDisplayForAllWhoOpenIt) {
  auto open = [&](const char* name) {
    game.manager->OpenMapHUD(true, true, true, true, false, [this, name] { told += name; });
  };
  open("first ");
  open("second ");
  game.manager->CloseMapHUD();
  game.Step(3);
  EXPECT_EQ(told, "first second ");
  ASSERT_EQ(World::FindAll<MapHUD>(true).size(), 1u);
  EXPECT_FALSE(game.manager->MapHUD()->Object()->IsActive()) << "closing came last";
  open("third ");
  EXPECT_TRUE(game.manager->MapHUD()->Object()->IsActive());

  game.manager->BlockAllInput();
  game.manager->BlockMapControlInput();
  Events::Raise(ApplicationRestartEvent());
  game.Step();
  EXPECT_EQ(World::FindAll<MapHUD>(true).size(), 0u);
  EXPECT_FALSE(game.manager->BlockingInput() || game.manager->MapInputBlocked());
}

TEST_F(UIManagerTest, ADisplayThatCannotBeHadKeepsNobodyWaiting) {
  game.manager->OpenBoardHUD(true, [&] { told += "board "; });
  game.manager->FadeCloseBoardHUD(false, [&] { told += "never "; });
  game.Step(3);
  EXPECT_EQ(told, "board ");
}

TEST_F(UIManagerTest, WhatThePlayerAwaitsOpensUnlessTheScreenBelongsToSomethingElse) {
  using enum AuthEvent::Type;
  auto opensAfter = [&](auto event) {
    bool isOpen = false;
    auto open = game.manager->BindToScreen([&] { isOpen = true; });
    Events::Raise(event);
    open();
    return isOpen;
  };
  EXPECT_TRUE(opensAfter(AuthEvent{.EventType = FacebookLinkSuccess})) << "the same account";
  EXPECT_TRUE(opensAfter(PlayerDataLoadedEvent())) << "the same record, synchronised";
  EXPECT_FALSE(opensAfter(AuthEvent{.EventType = BackendIdentityChange}));
  EXPECT_FALSE(opensAfter(RecordTakenOverEvent())) << "the player has got further elsewhere";
  EXPECT_FALSE(opensAfter(TransitionScreenInEvent()));
  EXPECT_FALSE(opensAfter(SceneEvent()));
}

}  // namespace
