#include <gmock/gmock.h>

#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Pieces/Boosters/BoosterButtonComponent.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/States/TapStates.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/Store/Ads/BeforeWatchingPopupController.h"
#include "Scripts/Store/Shop/BoosterPurchasePopupController.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Board/LoadLevel.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using enum BoosterType;

/// The real game in a small level. The player has 1000 coins: enough for spoons only.
class BoosterBarTest : public testing::Test {
 protected:
  void SetUp() override {
    auto hum = std::make_shared<SoundClip>();
    hum->length = 3;
    Assets::Put(typeid(SoundClip), "booster_waits", hum);
    ASSERT_TRUE(_game.StartToMap());
  }

  void Load(std::vector<BoosterType> allowed = {COLOR_BREAKER, ROW_BREAKER, SINGLE_BREAKER},
            const char* line = "k1 R R B B G G") {
    LevelProfile level =
        LevelSketch({line, "k1 k1 k1 k1 k1 k1 k1"}).Objective("RED_PIECE", 9).Profile();
    level.AllowedBoosters = std::move(allowed);
    LoadLevel(level);
  }
  void Enter() {
    Load();
    _board.AwaitFirstMove();
  }

  static void Give(BoosterType type, int count) {
    ThePlayer().ModifyItemBalance(ToText(type), count);
  }
  static int Owned(BoosterType type) { return ThePlayer().GetItemBalance(ToText(type)); }
  static BoardManager& Level() { return BoardFinger::Level(); }
  static Ref<BoosterButtonComponent> ButtonOf(BoosterType type) {
    return Level().BoardHUD()->GetBoosterButtonComponent(type);
  }
  static Ref<SceneObject> Part(BoosterType type, const std::string& name) {
    return ButtonOf(type)->Object()->Find("Face/Body/" + name);
  }
  /// The number in the corner, or the name of the sign there.
  static std::string Corner(BoosterType type) {
    std::string shown;
    for (const char* sign : {"Plus", "Advertisement"})
      shown += Part(type, sign)->IsActive() ? sign : "";
    return shown + Part(type, "Count/Number")->Get<Text>()->GetText();
  }
  static BoosterType Chosen() {
    return Level().IsBoardInState<BoardStates::Boosting>() ? Level().CurrentBooster->Type()
                                                           : INVALID;
  }
  static bool Hums() {
    return AudioManager::Instance()->IsClipPlaying(AudioIdentifier::BOOSTER_BUTTON_ACTIVE);
  }
  void Tap(const std::string& name) {
    _finger.Tap(name);
    _finger.Wait(1);
  }
  void Press(BoosterType type) {
    Tap(ButtonOf(type)->Object()->Parent()->Name() + "/BoosterButtonComponent");
  }

  TestGame _game;
  Fingertip _finger{_game};
  BoardFinger _board{_finger};
};

TEST_F(BoosterBarTest, ABreakerIsChosenChangedPutBackRefusedAndUsed) {
  Give(ROW_BREAKER, 1);
  Give(COLOR_BREAKER, 2);
  Enter();
  Press(ROW_BREAKER);
  EXPECT_TRUE(World::FindByName("RowBreakerHint"));
  Press(COLOR_BREAKER);
  EXPECT_EQ(Chosen(), COLOR_BREAKER);
  EXPECT_FALSE(ButtonOf(ROW_BREAKER)->BoosterStateOn());
  EXPECT_FALSE(World::FindByName("RowBreakerHint"));
  EXPECT_TRUE(Hums());
  Press(COLOR_BREAKER);
  EXPECT_EQ(Chosen(), INVALID);
  EXPECT_FALSE(Hums() || ScrimController::Instance()->ScrimEnabled());

  Press(COLOR_BREAKER);
  _board.Tap(0, 0);
  _finger.Wait(0.5);
  EXPECT_EQ(Owned(COLOR_BREAKER), 2);
  _board.Tap(1, 1);
  _finger.Wait(0.5);
  EXPECT_EQ(Part(COLOR_BREAKER, "Icon")->Get<Image>()->GetColor().a, 0);
  EXPECT_FALSE(Hums() || ScrimController::Instance()->ScrimEnabled());
  _finger.Wait(3);
  EXPECT_EQ(Part(COLOR_BREAKER, "Icon")->Get<Image>()->GetColor().a, 1);
  EXPECT_EQ(Corner(COLOR_BREAKER), "1");
  EXPECT_EQ(Owned(ROW_BREAKER), 1);
  EXPECT_EQ(Level().CurrentSession()->TotalTargets().CountOf("RED_PIECE"), 7);
  EXPECT_EQ(Level().CurrentSession()->MovesMade(), 0);
}

TEST_F(BoosterBarTest, ADoubleClickTakesABreakerUpAndALaterPressPutsItDown) {
  Give(ROW_BREAKER, 1);
  Enter();
  for (BoosterType chosen : {ROW_BREAKER, INVALID}) {
    for (int click = 0; click < 2; ++click) {
      _finger.Tap(ButtonOf(ROW_BREAKER));
      _finger.Wait(0.1);
      EXPECT_EQ(Chosen(), chosen);
    }
    _finger.Wait(0.2);
  }
}

TEST_F(BoosterBarTest, AnEmptyButtonSellsAPackToWhoCanPayAndIsThenChosen) {
  Enter();
  Press(ROW_BREAKER);
  Tap("Buy");
  Tap("StorePopupController/Shop/Close");
  Tap("BoosterPurchasePopupController/Close");
  EXPECT_EQ(Corner(ROW_BREAKER), "Plus");
  EXPECT_EQ(Chosen(), INVALID);

  Press(SINGLE_BREAKER);
  Tap("Buy");
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 100);
  EXPECT_EQ(Corner(SINGLE_BREAKER), "3");
  EXPECT_EQ(Chosen(), SINGLE_BREAKER);
  _board.Tap(0, 0);
  EXPECT_EQ(Owned(SINGLE_BREAKER), 2);
}

TEST_F(BoosterBarTest, AnAdvertisementPaysOnlyTheButtonThatOfferedIt) {
  Enter();
  Ref<AdAddon> ads = World::FindAny<AdAddon>();
  const AdReward reward{{"CHOSEN_BOOSTER", 1}};
  for (bool isWatched : {false, true}) {
    ads->onAdReady(reward);
    EXPECT_EQ(Corner(SINGLE_BREAKER), "Plus");
    EXPECT_EQ(Corner(ROW_BREAKER), "Advertisement");
    Press(ROW_BREAKER);
    Tap("Watch");
    if (isWatched) ads->onAdRewarded(reward);
    ads->onAdClosed(isWatched ? std::optional(reward) : std::nullopt);
    _finger.Wait(0.1);
    EXPECT_EQ(Corner(ROW_BREAKER), isWatched ? "1" : "Plus");
    EXPECT_EQ(Chosen(), isWatched ? ROW_BREAKER : INVALID);
    EXPECT_EQ(Corner(COLOR_BREAKER), "Plus");
  }
  ads->onAdReady(reward);
  ads->onNotEligibleAnymore();
  EXPECT_EQ(Corner(COLOR_BREAKER), "Plus");
}

TEST_F(BoosterBarTest, TakesNoPressWhileTheBoardDoesNotListen) {
  Give(ROW_BREAKER, 1);
  Give(MATCHL_RANDOM_REPLACEMENT, 1);
  Load();
  ThePlayer().LastPlayedLevel().PrelevelBoosters = {MATCHL_RANDOM_REPLACEMENT};
  ASSERT_TRUE(_game.StepUntil([] { return Owned(MATCHL_RANDOM_REPLACEMENT) == 0; }));
  Heard<BoosterUIEvent> presses;
  _finger.Wait(0.3);
  ButtonOf(ROW_BREAKER)->Get<Button>()->Click();

  _board.AwaitFirstMove();
  _board.Play(1);  // a second finger, in the frame before the turn begins
  ButtonOf(ROW_BREAKER)->Get<Button>()->Click();
  EXPECT_EQ(presses.Count(), 0u);
}

TEST_F(BoosterBarTest, OnlyPrelevelBoostersThatLandAndAreLimitedAreSpent) {
  for (BoosterType type :
       {MATCHL_RANDOM_REPLACEMENT, MATCH5_RANDOM_REPLACEMENT, MATCH4_RANDOM_REPLACEMENT})
    Give(type, 1);
  Load({}, "k1 R B B [G]1 k1 k1");
  ThePlayer().LastPlayedLevel().PrelevelBoosters = {
      MATCHL_RANDOM_REPLACEMENT, UNLIMITED_MATCH5_RANDOM_REPLACEMENT, MATCH4_RANDOM_REPLACEMENT};
  _board.AwaitFirstMove();
  EXPECT_EQ(Level().CurrentBoard()->FindBonusPieces().size(), 3u);
  EXPECT_EQ(Owned(MATCHL_RANDOM_REPLACEMENT), 0);
  EXPECT_EQ(Owned(MATCH5_RANDOM_REPLACEMENT), 1);
  EXPECT_EQ(Owned(MATCH4_RANDOM_REPLACEMENT), 1) << "its second rocket found no place";
}

TEST_F(BoosterBarTest, ALentBoosterCanBeChosenAndFallsSilentWhenTheLevelIsLeft) {
  Load();
  ThePlayer().LastPlayedLevel().FTUEBooster = ROW_BREAKER;
  _board.AwaitFirstMove();
  Press(ROW_BREAKER);
  ASSERT_TRUE(Hums());
  Level().RestartBoard();
  _finger.Wait(0.5);
  EXPECT_FALSE(Hums());
}

TEST_F(BoosterBarTest, ALevelStartsWithTheLowestKindsThoughOneIsNone) {
  Load({MATCHL_RANDOM_REPLACEMENT, COLOR_BREAKER, X_BREAKER, INVALID, COLUMN_BREAKER, ROW_BREAKER,
        SINGLE_BREAKER});
  _board.AwaitFirstMove();
  EXPECT_TRUE(ButtonOf(X_BREAKER));
  EXPECT_FALSE(ButtonOf(COLOR_BREAKER));
}

}  // namespace
