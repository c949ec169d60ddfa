#include "Scripts/LevelEditor/Dialogs/DialogManager.h"
#include "Scripts/LevelEditor/Dialogs/WarningMessage.h"
#include "Tests/Scripts/LevelEditor/EditorPanelTest.h"

namespace {

using DialogsTest = EditorPanelTest;
using enum BoosterType;
using Boosters = std::vector<BoosterType>;

TEST_F(DialogsTest, ShowOnePanelAtATimeInTheirFrame) {
  Show("EditorDialogs");
  const std::pair<DialogOption, const char*> panels[] = {
      {DialogOption::QuitEditor, "QuitEditor"},
      {DialogOption::GenericSetting, "GenericSetting"},
      {DialogOption::CollectionSetting, "CollectionMode"},
      {DialogOption::ClearBehindboardSetting, "ClearBehindBoardSetting"},
      {DialogOption::LevelBoostersSetting, "LevelBoosterSetting"},
      {DialogOption::WarningMessage, "Warning"},
      {DialogOption::PrelevelBoosterSetting, "PrelevelBoosterSetting"},
      {DialogOption::LossPreventionSetting, "LossPreventionPanel"},
      {DialogOption::InvasionSetting, "InvasionMode"},
      {DialogOption::ErrorMessage, "Error"}};
  Ref<SceneObject> frame = DialogManager::Instance()->Object()->Find("Frame");
  for (auto [option, panel] : panels) {
    DialogManager::Instance()->Init(option);
    _engine.Step();
    for (const Ref<SceneObject>& child : frame->Children())
      EXPECT_EQ(child->IsActive(), child->Name() == panel || child->Name() == "Shade") << panel;
  }
  _finger.Tap("Error/Close");
  EXPECT_FALSE(frame->IsActive());
}

TEST_F(DialogsTest, MessagesAreListed) {
  Show("EditorDialogs");
  DialogManager::Instance()->Init(DialogOption::ErrorMessage, {{"A", "B"}});
  auto text = World::FindAny<WarningMessage>()->Object()->Find("Form/Messages/View/Rows/Message");
  EXPECT_EQ(text->Get<Text>()->GetText(), "\t - A\n\t - B\n");
  DialogManager::Instance()->Init(DialogOption::ErrorMessage);
  EXPECT_EQ(text->Get<Text>()->GetText(), "");
}

TEST_F(DialogsTest, TabLeadsToTheNextField) {
  Show("EditorDialogs");
  DialogManager::Instance()->Init(DialogOption::CollectionSetting);
  _engine.Step();
  _finger.Tap("Target/Field");
  _finger.Press("Tab");
  _finger.Type("4");
  _finger.Press("Tab");
  _finger.Type("7");
  _finger.Press("Return");
  EXPECT_EQ(Board().BoardObjectives.CollectibleInitalCount, 4);
  EXPECT_EQ(Board().BoardObjectives.CollectibleMaxAllowedOnBoard, 7);
}

TEST_F(DialogsTest, ListsOfBoostersAreNeverLongerThanTheyMayBe) {
  Profile().AllowedBoosters = {ROW_BREAKER, COLUMN_BREAKER, X_BREAKER, COLOR_BREAKER};
  Profile().PrelevelBoosters = {MATCHL_RANDOM_REPLACEMENT};
  Show("EditorDialogs");
  DialogManager::Instance()->Init(DialogOption::LevelBoostersSetting);
  for (int i = 0; i < 2; ++i) _finger.Tap("Form/Add");
  EXPECT_EQ(Profile().AllowedBoosters,
            (Boosters{ROW_BREAKER, COLUMN_BREAKER, X_BREAKER, COLOR_BREAKER, SINGLE_BREAKER}));

  DialogManager::Instance()->Init(DialogOption::PrelevelBoosterSetting);
  for (const char* name : {"MATCH5_RANDOM_REPLACEMENT", "MATCH5_RANDOM_REPLACEMENT",
                           "MATCH4_RANDOM_REPLACEMENT", "MATCH4_RANDOM_REPLACEMENT_SINGLE"}) {
    _finger.Choose("Form/Kind", name);
    _finger.Tap("Form/Add");
  }
  EXPECT_EQ(
      Profile().PrelevelBoosters,
      (Boosters{MATCHL_RANDOM_REPLACEMENT, MATCH5_RANDOM_REPLACEMENT, MATCH4_RANDOM_REPLACEMENT}));
  _finger.Tap("TableEntry/Button");
  EXPECT_EQ(Profile().PrelevelBoosters.size(), 2u);
}

TEST_F(DialogsTest, WhatIsRefusedIsSaidAndNotStored) {
  Level().Moves = 20;
  Profile().SetPrelevelBoosterMovesDelay(3, LevelVariant::BASE);
  Show("EditorDialogs");
  DialogManager::Instance()->Init(DialogOption::PrelevelBoosterSetting);
  const std::pair<const char*, const char*> delays[] = {
      {"x", "Error: Cannot parse moves, please only input digits"},
      {"-1", "Error: Cannot use negative value for moves"},
      {"20", "Error: Delayed moves count is too high"},
      {"0", "Pre-Level Booster Moves Delay: 0"}};
  for (auto [typed, answer] : delays) {
    Fill("Delay/Moves/Field", typed);
    _finger.Tap("Delay/Set");
    EXPECT_EQ(Fingertip::Read("Delay/Output"), answer);
    EXPECT_EQ(Profile().PrelevelBoosterMovesDelay, typed[0] == '0' ? 0 : 3);
  }

  DialogManager::Instance()->Init(DialogOption::PrelevelBoosterSetting, DialogManager::Messages());
  const std::tuple<const char*, const char*, int> tiers[] = {
      {"3", "HotStreak Tier 3", 3},
      {"x", "Error: Please only input digits", 3},
      {"-1", "Error: Cannot use negative value for tier", 3},
      {"4", "Error: Tier count is too high", 3}};
  for (auto [typed, answer, stored] : tiers) {
    Fill("HotStreak/Tier/Field", typed);
    _finger.Tap("HotStreak/Set");
    EXPECT_EQ(Fingertip::Read("HotStreak/Output"), answer);
    EXPECT_EQ(_editor->HotStreakTier, stored);
  }
}

TEST_F(DialogsTest, BoostersAreAppliedToTestPlaysOneByOne) {
  Profile().PrelevelBoosters = {MATCH4_RANDOM_REPLACEMENT, MATCH5_RANDOM_REPLACEMENT};
  Show("EditorDialogs");
  DialogManager::Instance()->Init(DialogOption::PrelevelBoosterSetting, DialogManager::Messages());
  for (bool applies : {true, false}) {
    _finger.Tap("TableEntry/Button");
    _engine.Step();
    EXPECT_EQ(_editor->AppliedPreLevelBooster,
              applies ? Boosters{MATCH4_RANDOM_REPLACEMENT} : Boosters());
    EXPECT_EQ(Fingertip::Read("TableEntry/Button"), applies ? "UnApply" : "Apply");
  }
  EXPECT_EQ(Profile().PrelevelBoosters.size(), 2u);
}

}  // namespace
