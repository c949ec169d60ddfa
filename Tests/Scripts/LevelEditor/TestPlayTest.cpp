// The whole editor, as ./play --edit opens it, and levels that are tried out from it.

#include "Scripts/LevelEditor/TestPlay.h"

#include <gmock/gmock.h>

#include "Engine/Input/Fingertip.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/LevelEditor/EditorShortcut.h"
#include "Scripts/LevelEditor/LevelEditorEndPopup.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

class TestPlayTest : public testing::Test {
 protected:
  void SetUp() override {
    EditorShortcut{.level = "990"}.Take();
    ASSERT_TRUE(_game.StepUntil([] { return TestPlay::Exists(); }));
    _game.Step(2);
  }
  static LevelProfile& Profile() { return *LevelManager::Instance().AllLevelInfos(); }
  static BoardProfile& Board() { return Profile().SingleLevelData.FirstBoard(); }
  static bool IsPlaying() {
    return BoardManager::Exists() && BoardManager::Instance()->IsActiveSession();
  }
  bool IsBackAtDesk() {
    return _game.StepUntil([] { return !BoardManager::Exists() && World::FindByName("Desk"); });
  }

  TestGame _game;
  Fingertip _finger{_game};
};

TEST_F(TestPlayTest, LeavesTheLevelAndTheChoiceOfToolsAsTheyWere) {
  _finger.Tap("Tool/Jelly");
  _game.Step(2);
  LevelEditorManager& editor = *LevelEditorManager::Instance();
  editor.BoardTimeScale = 3;
  editor.AppliedPreLevelBooster = {BoosterType::MATCHL_RANDOM_REPLACEMENT};
  const std::string before = LevelManager::Instance().ParseLevelToOutput();
  TestPlay::Start();
  ASSERT_TRUE(_game.StepUntil(&IsPlaying));
  EXPECT_EQ(Clock::Scale(), 3);
  EXPECT_EQ(BoardManager::Instance()->PrelevelBoosters, editor.AppliedPreLevelBooster);
  _finger.Wait(2);
  _finger.Tap("Debug/Editor");
  ASSERT_TRUE(IsBackAtDesk());
  EXPECT_EQ(Clock::Scale(), 1);
  EXPECT_EQ(LevelManager::Instance().ParseLevelToOutput(), before);
  _game.Step(2);
  EXPECT_EQ(editor.FirstLevelMode, "Jelly");
}

struct OddLevel {
  const char* name;
  void (*spoil)(LevelProfile& level);
};
constexpr OddLevel OddLevels[] = {
    {"NoSpawners",
     [](LevelProfile& level) { level.SingleLevelData.FirstBoard().Spawners = {9, 9}; }},
    {"NoObjectives",
     [](LevelProfile& level) { level.SingleLevelData.GameType = GameMode::Generic; }},
    {"NoMoves", [](LevelProfile& level) { level.SingleLevelData.Moves = 0; }},
    {"HalfAPortal",
     [](LevelProfile& level) {
       level.SingleLevelData.FirstBoard().Portals = {
           {.InletRow = 4, .InletColumn = 4, .OutletRow = -1, .OutletColumn = -1}};
     }},
    {"NoSlots", [](LevelProfile& level) { level.SingleLevelData.FirstBoard().Slots = {9, 9}; }},
};

class OddLevelTest : public TestPlayTest, public testing::WithParamInterface<OddLevel> {};

TEST_P(OddLevelTest, CanBeTriedOutAndLeft) {
  GetParam().spoil(Profile());
  TestPlay::Start();
  ASSERT_TRUE(_game.StepUntil([] {
    return BoardManager::Exists() && (IsPlaying() || BoardManager::Instance()->HasFailed());
  }));
  _finger.Wait(5);
  if (BoardManager::Instance()->HasFailed()) {
    _finger.Tap("Confirm");
  } else {
    if (World::FindAny<LevelEditorEndPopup>()) _finger.Tap("LevelEditorEndPopup/Close");
    _finger.Wait(1);
    _finger.Tap("Debug/Editor");
  }
  EXPECT_TRUE(IsBackAtDesk());
}

INSTANTIATE_TEST_SUITE_P(Levels, OddLevelTest, testing::ValuesIn(OddLevels),
                         [](const auto& test) { return test.param.name; });

}  // namespace
