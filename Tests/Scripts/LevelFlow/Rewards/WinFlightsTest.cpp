#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Display/ObjectiveItemComponent.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelFlow/Rewards/TweenMovesToCoins.h"
#include "Scripts/LevelFlow/Rewards/TweenMovesToMoves.h"
#include "Scripts/LevelFlow/Rewards/TweenToPostLevelHud.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinRewardComponent.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using testing::ElementsAre;

class WinFlightsTest : public PlayerTest {
 protected:
  static PostLevelWinManager& Win() { return PostLevelWinManager::Instance(); }

  /// Makes the flight from a counter with these coins to `hud`, which shows 100.
  Ref<TweenToPostLevelHud> CoinTweener(int coins) {
    Ref<SceneObject> parent = GameCanvas::Instance()->GetHUDTransform();
    auto counter =
        Templates::Make<PostLevelWinRewardComponent>("PostLevelWinRewardComponent", parent);
    counter->Init(Win().CurrencyRewardAmount = coins, "HARD_CURRENCY", true, false);
    ValueMap fields{{"tweenTemplate", "PostLevelCoinTween"}, {"targetTransform", "."}};
    TemplateNode node = Templates::Read(ValueMap{{"TweenCoinsToPostLevelHud", fields}}, "test");
    auto tweener = Templates::Make(node, parent)->Get<TweenToPostLevelHud>();
    hud.SetValue(100);
    tweener->Init(counter, hud, skipping, paused);
    return tweener;
  }
  std::function<void()> Note(std::string word) {
    return [this, word] { told += word; };
  }
  static bool IsAnythingLifted() { return ScrimController::Instance()->ScrimEnabled(); }

  Notify<int> hud;
  Notify<bool> skipping, paused;
  std::string told;
};

TEST_F(WinFlightsTest, CoinsAreCountedAsTheyLandAndCompleteOnce) {
  auto tweener = CoinTweener(20);
  std::vector<int> seen;
  hud.Changed().Add([&](int, int value) { seen.push_back(value); });
  tweener->TweenToHud(Note("landed"));
  game.StepSeconds(3);
  tweener->StopTweening();
  EXPECT_THAT(seen, ElementsAre(102, 104, 106, 108, 110, 112, 114, 120));
  EXPECT_EQ(told, "landed");
}

TEST_F(WinFlightsTest, HoweverAFlightEndsTheCounterIsFinal) {
  const struct {
    int coins;
    double seconds;
    Notify<bool>* interruption;
  } cases[] = {{20, 0.7, &skipping}, {20, 1.6, &skipping}, {20, 0.7, &paused}, {0, 0, nullptr}};
  for (const auto& [coins, seconds, interruption] : cases) {
    CoinTweener(coins)->TweenToHud(Note("over"));
    game.StepSeconds(seconds);
    if (interruption) interruption->SetValue(true);
    game.Step();
    EXPECT_EQ(hud.Value(), 100 + coins);
    if (interruption) interruption->SetValue(false);
    game.StepSeconds(2);
    EXPECT_EQ(hud.Value(), 100 + coins);
    EXPECT_EQ(std::exchange(told, ""), "over");
    EXPECT_FALSE(IsAnythingLifted());
  }
}

TEST_F(WinFlightsTest, ANewFlightCompletesTheOldOneFirst) {
  auto tweener = CoinTweener(5);
  tweener->TweenToHud(Note("old "));
  game.StepSeconds(0.7);
  tweener->TweenToHud(Note("new"));
  game.StepSeconds(3);
  EXPECT_EQ(told, "old new");
  EXPECT_EQ(hud.Value(), 105);
}

TEST_F(WinFlightsTest, MovesFlyFromThePoolsAndGoBackThere) {
  MetaGameModeUtils::LoadBoardScene(1);
  BoardFinger{finger}.AwaitFirstMove();
  Ref<BoardHUD> display = UIManager::Instance()->BoardHUD();
  Win().CurrencyRewardAmount = 25;
  Win().CurrencyBonusAmount = 20;
  display->SetPostLevelCoinsCount(25);
  display->MovesToCoins->onComplete = Note("coins ");
  display->MovesToCoins->Tween();
  display->MovesForISL->Tween(Note("moves "));
  EXPECT_EQ(finger.Read("FlyingMoves"), "20");

  std::vector<std::string> moves;
  game.StepUntil([&] {
    if (moves.empty() || moves.back() != finger.Read("Moves/Count"))
      moves.push_back(finger.Read("Moves/Count"));
    return told.size() == 12;
  });
  game.StepSeconds(1);
  EXPECT_THAT(moves, ElementsAre("18", "16", "14", "12", "10", "8", "6", "0"));
  EXPECT_EQ(display->GetPostLevelCoinsComponent()->GetCount(), 45);
  EXPECT_THAT(told, testing::AnyOf("coins moves ", "moves coins "));
  EXPECT_TRUE(display->Object()->GetAllBelow<PooledItem>(true).empty());
  EXPECT_FALSE(IsAnythingLifted());
}

}  // namespace
