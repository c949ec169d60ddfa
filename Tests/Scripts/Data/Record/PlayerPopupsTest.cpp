#include "Scripts/Data/Record/OverwritePlayerProgressController.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using PlayerPopupsTest = PlayerTest;
using Overwrite = OverwritePlayerProgressController;
using Refill = LifeRefillPopupController;

TEST_F(PlayerPopupsTest, AProgressIsChosenByPressingItsSideTwice) {
  const std::pair<std::vector<std::string>, bool> cases[] = {
      {{"Cloud/LoadCloud", "Cloud/LoadCloud"}, true},
      {{"Local/KeepLocal", "Close", "Cloud/LoadCloud", "Cloud/LoadCloud"}, true},
      {{"back", "back"}, false},
      {{"Cloud/LoadCloud", "back", "Local/KeepLocal", "Local/KeepLocal"}, false},
  };
  for (const auto& [presses, usesCloud] : cases) {
    std::vector<bool> answers;
    Show<Overwrite>([&](Overwrite& popup) {
      popup.Init(PlayerRecord(), {}, [&](bool answer) { answers.push_back(answer); });
    });
    for (const std::string& press : presses) {
      EXPECT_THAT(answers, testing::IsEmpty());
      press == "back" ? finger.Press("Escape") : finger.Tap(press);
      finger.Wait(0.3);
    }
    EXPECT_THAT(answers, testing::ElementsAre(usesCloud));
    EXPECT_FALSE(IsOpen<Overwrite>());
  }
}

TEST_F(PlayerPopupsTest, LivesAreRefilledForCoinsOnceThereAreEnough) {
  ThePlayer().SetCurrentLives(0);
  PlayerRecord().inventory = {{"HARD_CURRENCY", 899}};
  Show<Refill>([](Refill& popup) { popup.Init(false); });
  finger.Tap("Buy");
  EXPECT_TRUE(IsOpen<StorePopupController>());
  finger.Press("Escape");
  EXPECT_TRUE(IsOpen<Refill>());

  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 11);
  finger.Tap("Buy");
  EXPECT_FALSE(IsOpen<Refill>());
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 10);
}

TEST_F(PlayerPopupsTest, OnlyClaimingLeavesTheFreeRefill) {
  ThePlayer().SetCurrentLives(0);
  PlayerRecord().inventory = {{"FREE_REFILL", 2}};
  Show<Refill>([](Refill& popup) { popup.Init(true); });
  finger.Press("Escape");
  EXPECT_TRUE(IsOpen<Refill>());
  finger.Tap("Claim");
  EXPECT_FALSE(IsOpen<Refill>());
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  EXPECT_EQ(PlayerRecord().inventory, (Items{{"FREE_REFILL", 1}}));

  Show<Refill>([](Refill& popup) { popup.Init(true); });
  finger.Tap("Claim");
  EXPECT_FALSE(IsOpen<Refill>());
  EXPECT_EQ(PlayerRecord().inventory, (Items{{"FREE_REFILL", 1}})) << "the player has all lives";
}

TEST_F(PlayerPopupsTest, WhoHasNoFreeRefillAnyMoreFindsTheOtherWaysToLives) {
  ThePlayer().SetCurrentLives(0);
  PlayerRecord().inventory = {{"HARD_CURRENCY", 900}};
  Show<Refill>([](Refill& popup) { popup.Init(true); });
  finger.Tap("Claim");
  finger.Wait(1);
  finger.Press("Escape");  // closes the message that it has failed
  finger.Wait(1);
  finger.Tap("Buy");
  EXPECT_FALSE(IsOpen<Refill>());
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
}

}  // namespace
