// The decorator in the whole game: the store on the way to a pattern, and games that are killed.

#include "Engine/Storage/ScratchFolder.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/CakeDecorator/TestCakes.h"

using testing::ElementsAre;

namespace {

CakeDecoratorEventManager& Cakes() { return CakeDecoratorEventManager::Instance(); }

TEST(CakePatternTest, IsBoughtOnceTheStoreHasSoldEnoughCoins) {
  TestGame game;
  game.KeepCalm();
  ASSERT_TRUE(StartAs(game, "EverythingOpen"));
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 10 - ThePlayer().HardCurrencyBalance());
  std::vector<bool> heard;
  auto ask = [&] {
    Cakes().ApplyNextLayerDecoration(
        2, 0, {1, 0}, [&](bool success) { heard.push_back(success); }, true);
    game.StepUntil([] { return UIManager::Instance()->IsPopupActive<StorePopupController>(); });
  };
  ask();
  UIManager::Instance()->GetActivePopup<StorePopupController>()->OnCancel();
  game.StepSeconds(1);
  ask();
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 1000);
  Cakes().StorePopupPurchaseSucceeded();
  EXPECT_THAT(heard, ElementsAre(false, true));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 1010 - 75);
  EXPECT_EQ(Cakes().Data().GetCakeDecoratorChoice(1, 0, 0), 2);
}

/// What a player has after the last cake.
struct Belongings {
  int sugar = 0, coins = 0, episode = 0, isPrizeWaiting = 0;
  bool operator==(const Belongings&) const = default;

  static Belongings Now() {
    const PlayerCakeDecoratorData& data = Cakes().Data();
    return {data.Currency, ThePlayer().HardCurrencyBalance(), data.EpisodeIndex,
            data.PrizeAvailability};
  }
};

/// Starts the device's player, calls `play`, and ends like a game that is killed.
template <class Play>
Belongings PlayOn(const ScratchFolder& device, Play play) {
  TestGame game;
  game.KeepCalm();
  const std::string own = Files::Folder();
  Launch launch;
  launch.player = "EndOfContent";
  launch.playerFolder = device.Path();
  launch.Begin();
  EXPECT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_TRUE(game.PressPlay());
  play(game);
  Files::UseFolder(own);
  return Belongings::Now();
}

TEST(KilledCakeTest, IsEitherFinishedAndPaidOrNotBegun) {
  for (int frames : {0, 1}) {
    SCOPED_TRACE(frames);
    ScratchFolder device;
    Belongings before, after;
    int cost = 0;
    PlayOn(device, [&](TestGame& game) {
      before = Belongings::Now();
      cost = Cakes().CurrentLayerCost();
      Cakes().ApplyNextLayerDecoration(
          0, 4, {2, 4}, [](bool) { Cakes().ApplyRewardForFinishedDessert(); }, false);
      after = Belongings::Now();
      game.Step(frames);
    });
    EXPECT_EQ(before.sugar - after.sugar, cost);
    EXPECT_GT(after.coins, before.coins);
    Belongings kept = PlayOn(device, [](TestGame&) {});
    EXPECT_TRUE(kept == after || (frames == 0 && kept == before));
  }
}

}  // namespace
