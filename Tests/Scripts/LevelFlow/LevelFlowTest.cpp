#include <gtest/gtest.h>

#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Display/BoardMascot.h"
#include "Scripts/Content/Lookup/ContentUtils.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"
#include "Scripts/LevelFlow/LevelTexts.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

/// Plays from the title on, with taps alone. Only the number of moves is set.
class LevelFlowTest : public testing::Test {
 protected:
  static BoardSessionManager& Session() { return *BoardFinger::Level().CurrentSession(); }
  static std::string Shown(const std::string& name, const std::string& path) {
    return World::FindByName(name)->Find(path)->Get<Text>()->GetText();
  }

  /// Taps a control once it is still.
  void Tap(const std::string& name) {
    ASSERT_TRUE(_game.StepUntil([&] { return World::FindByName(name) != nullptr; })) << name;
    _finger.Wait(0.5);
    _finger.Tap(name);
  }
  void ExpectMap(const std::string& nextLevel) {
    ASSERT_TRUE(_game.StepUntil([] { return MapController::Instance()->MapIsReady(); }));
    _finger.Wait(1);
    EXPECT_EQ(AbstractCommand::OpenPopupCount(), 0);
    EXPECT_EQ(Shown("NextLevel", "Face/Label"), nextLevel);
    EXPECT_EQ(Shown("Coins", "Amount"), ToText(ThePlayer().HardCurrencyBalance()));
    EXPECT_EQ(Shown("Hearts", "Amount"), ToText(ThePlayer().CurrentLives()));
  }
  void ExpectFreshLevel(int levelId, int lives) {
    _board.AwaitFirstMove();
    EXPECT_EQ(Session().LevelId(), levelId);
    EXPECT_EQ(ThePlayer().CurrentLives(), lives);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    EXPECT_EQ(Shown("Moves", "Count"), ToText(Session().Moves()));
    EXPECT_EQ(World::FindAny<BoardMascot>()->State(), BoardHUD::JoyState::Random);
  }
  void Win() {
    Session().SetMoves(200);
    _board.Play(200);
    ASSERT_TRUE(Session().IsLevelSucceed());
  }
  void RunOutOfMoves() {
    Session().SetMoves(1);
    _board.Play(1);
    ASSERT_FALSE(_board.Settle());
  }

  void SetUp() override {
    ASSERT_TRUE(_game.StartToTitle());
    FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::EXTRA_MOVES_FTUE, false);
    _finger.Wait(2);
    _finger.Tap("PlayButton");
    ExpectMap("Level 1");
    Tap("NextLevel");
    ExpectFreshLevel(1, 4);
  }

  TestGame _game;
  Fingertip _finger{_game};
  BoardFinger _board{_finger};
};

TEST_F(LevelFlowTest, WinsLosesBuysMovesTriesAgainAndQuits) {
  int coins = ThePlayer().HardCurrencyBalance();
  Win();
  Tap("TapToContinue");
  _finger.Wait(6);
  ExpectMap("Level 2");
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), 1);
  Tap("NextLevel");
  ExpectFreshLevel(2, 4);
  ASSERT_GT(ThePlayer().HardCurrencyBalance(), coins);

  coins = ThePlayer().HardCurrencyBalance();
  PlayerRecord().inventory[Constants::FreeContinueItemID] = 1;
  RunOutOfMoves();
  Tap("PlayOn");
  _finger.Wait(3);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins) << "a free one goes first";
  EXPECT_EQ(Shown("Moves", "Count"), "5");

  RunOutOfMoves();
  Tap("Close");
  Tap("Retry");
  ExpectFreshLevel(2, 3);

  Tap("Pause");
  Tap("Resume");
  _finger.Wait(1);
  _board.Play(1);
  ASSERT_TRUE(_board.Settle());
  EXPECT_EQ(Session().MovesMade(), 1);

  _finger.Press("Escape");
  Tap("Quit");
  Tap("Confirm");
  _finger.Wait(1);
  Tap("Close");
  ExpectMap("Level 2");
  EXPECT_EQ(ThePlayer().CurrentLives(), 3);
  EXPECT_EQ(PlayerRecord().CurrentLevelAttempts, 3) << "one lost, one given up";
}

TEST_F(LevelFlowTest, OnlyASecondAttemptIsHelpedWhenItGoesBadly) {
  // Moves that are thrown away leave the player far behind.
  auto isHelped = [this] {
    const ColorProb untuned = BoardFinger::Level().CurrentBoard()->BoardColorCumulativeProb;
    Session().SetMoves(4);
    _board.Play(1);
    _board.Settle();
    return BoardFinger::Level().CurrentBoard()->BoardColorCumulativeProb != untuned;
  };
  EXPECT_FALSE(isHelped());
  RunOutOfMoves();
  Tap("Close");
  Tap("Retry");
  ExpectFreshLevel(1, 3);
  EXPECT_TRUE(isHelped());

  Win();
  ASSERT_TRUE(_game.StepUntil([] { return UIManager::Instance()->PopupCount() > 0; }));
  _finger.Wait(15);  // the celebration ends by itself
  ExpectMap("Level 2");
  Tap("NextLevel");
  ExpectFreshLevel(2, 3);
  EXPECT_FALSE(isHelped());
}

TEST_F(LevelFlowTest, WithoutLivesANewTryWaitsForTheRefillAndCostsOneHoweverOftenItIsTapped) {
  ThePlayer().SetCurrentLives(0);
  RunOutOfMoves();
  Tap("Close");
  Tap("Retry");
  Tap("Buy");
  _finger.Wait(1);
  Vector2 retry = Fingertip::Spot("Retry").Pixels();
  for (int i = 0; i < 5; ++i) {
    _finger.Tap(retry);
    _finger.Press("Escape");
  }
  ExpectFreshLevel(1, 4);
}

TEST(LevelTexts, ClimbersHaveABannerOfTheirOwnUnlessThereIsMoreToDo) {
  LevelSketch level({"climber"});
  level.Mode(GameMode::Collection).Objective("CLIMBING_COLLECTIBLE_PIECE", 1);
  EXPECT_EQ(ContentUtils::GetGameModeContentID(level), "GAME_MODE_CLIMBING_COLLECTION");
  EXPECT_EQ(ContentUtils::GetGameModeContentID(level.Objective("RED_PIECE", 1)),
            "GAME_MODE_GENERIC");
}

}  // namespace
