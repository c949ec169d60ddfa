#include "Engine/Interface/Canvas.h"
#include "Scripts/Map/Decorations/ProgressionPropGroup.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectTimer.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Tests/Scripts/Map/Decorations/TestDecorations.h"

namespace {

/// A pond with four looks, of which the third is a later gift.
class ItemSelectPopupTest : public DecorationTest {
 protected:
  void SetUp() override {
    DecorationTest::SetUp();
    Economy().SetEconomyOverride(
        R"([{"id": "R1_POND_1_BUNDLE", "reward": {"R1_POND_1": 1}},
            {"id": "R1_POND_2_BUNDLE", "cost": {"HARD_CURRENCY": 250}, "reward": {"R1_POND_2": 1}}])");
    PlayerRecord().inventory = {{"R1_POND_1", 1}, {"HARD_CURRENCY", 300}};
    _pond = MakeGroup(
        R"([{}, { "Models": ["Duck"], "DescKey": "Duck" }, { "Models": ["Swan"], "DescKey": "Swan" },
                          { "State": "Disabled" }, { "Models": ["Duck", "Duck"], "DescKey": "Two ducks" }])");
  }

  Ref<ItemSelectPopupController> Open(bool isReward = false, int chosen = -1) {
    _pond->EnablePropSelection(isReward, chosen);
    game.StepSeconds(1);
    return UIManager::Instance()->GetActivePopup<ItemSelectPopupController>();
  }
  void Choose(int cell) {
    auto popup = UIManager::Instance()->GetActivePopup<ItemSelectPopupController>();
    finger.Tap(popup->GridObject()->Child(cell));
  }
  /// Confirms, and returns what the player then has.
  std::string Confirm() {
    finger.Tap("Sheet/Confirm");
    game.StepSeconds(1);
    return Format("{0} {1} {2}", PlayerRecord().equippedItems["R1_Pond"],
                  PlayerRecord().inventory["HARD_CURRENCY"], Seen(*_pond).substr(0, 6));
  }
  static bool IsMapStill() { return UIManager::Instance()->MapInputBlocked(); }

  Ref<CustomPropGroup> _pond;
};

TEST_F(ItemSelectPopupTest, ShowsWhatIsTouchedAndPutsBackWhatWasThere) {
  auto popup = Open();
  ASSERT_TRUE(popup);
  EXPECT_EQ(popup->GridObject()->ChildCount(), 3);
  EXPECT_EQ(popup->SelectedConfig(), 1);
  EXPECT_TRUE(IsMapStill());
  Choose(1);
  EXPECT_EQ(Seen(*_pond).substr(0, 6), "Swan .");
  EXPECT_EQ(finger.Read("Label/Cost/Amount"), "250");
  finger.Tap("Sheet/Close");
  game.StepSeconds(1);
  EXPECT_EQ(Seen(*_pond).substr(0, 6), "Duck .");
  EXPECT_FALSE(IsMapStill());
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<ItemSelectPopupController>());
}

TEST_F(ItemSelectPopupTest, BuysWhatThePlayerCanAfford) {
  Open();
  Choose(1);
  EXPECT_EQ(Confirm(), "2 50 Swan .");
  EXPECT_FALSE(IsMapStill());

  PlayerRecord().inventory.erase("R1_POND_2");
  PlayerRecord().equippedItems["R1_Pond"] = 1;
  Open();
  Choose(1);
  EXPECT_EQ(Confirm(), "1 50 Swan .") << "the store tells that coins are missing";
  EXPECT_TRUE(UIManager::Instance()->IsPopupActive<StorePopupController>());
}

TEST_F(ItemSelectPopupTest, AQuestsRewardHasToBeChosenAndCostsNothing) {
  PlayerRecord().inventory.clear();
  PlayerRecord().equippedItems.clear();
  auto popup = Open(true);
  EXPECT_EQ(popup->SelectedConfig(), -1);
  finger.Press("Escape");
  EXPECT_FALSE(popup->ConfirmButton()->Get<Button>()->IsInteractable());
  Choose(2);
  EXPECT_EQ(Confirm(), "0 0 Duck D") << "the quest's completion grants it";
  EXPECT_TRUE(IsMapStill()) << "the scene goes on";

  PlayerRecord().inventory = {{"R1_POND_1", 1}};
  EXPECT_EQ(Open(true, 4)->SelectedConfig(), 4);
}

TEST_F(ItemSelectPopupTest, WithoutAnythingToChooseItCanBeClosed) {
  _pond = MakeGroup("[{}]");
  ASSERT_TRUE(Open(true));
  finger.Tap("Sheet/Close");
  game.StepSeconds(1);
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<ItemSelectPopupController>());
}

TEST_F(ItemSelectPopupTest, MoreLooksThanFitScrollToTheChosenOne) {
  std::string looks = "[{}";
  for (int i = 1; i <= 8; ++i) looks += R"(, { "Models": ["Duck"] })";
  _pond = MakeGroup(looks + "]");
  PlayerRecord().equippedItems["R1_Pond"] = 6;
  PlayerRecord().inventory["R1_POND_6"] = 1;
  auto popup = Open();
  EXPECT_EQ(popup->SelectedConfig(), 6);
  auto window = popup->GridObject()->GetAbove<ScrollView>();
  EXPECT_NEAR(window->Place().x, 3.f / 5, 0.01f);
}

TEST_F(ItemSelectPopupTest, ALookPressedAtTheEdgeOfTheRowHasItsOwnPrice) {
  _pond = MakeGroup(
      R"([{}, { "Models": ["Duck"] }, { "Models": ["Duck"] }, { "Models": ["Duck"] },
          { "Models": ["Swan"] }, { "Models": ["Duck"] }])");
  auto sell = [&](int price) {
    Economy().SetEconomyOverride(R"([{"id": "R1_POND_4_BUNDLE", "reward": {"R1_POND_4": 1},)"
                                 R"( "cost": {"HARD_CURRENCY": )" +
                                 ToText(price) + "}}]");
  };
  sell(250);
  auto popup = Open();
  popup->GridObject()->GetAbove<ScrollView>()->SetPlace({0.1f, 0});
  Vector2 last = Fingertip::Spot(popup->GridObject()->Child(2)).Pixels();
  Vector2 cut = last + (last - Fingertip::Spot(popup->GridObject()->Child(1)).Pixels()) * 0.6f;
  finger.Tap(cut);
  EXPECT_EQ(popup->SelectedConfig(), 4);
  EXPECT_EQ(finger.Read("Label/Cost/Amount"), "250");
  sell(200);  // a new catalogue has come
  EXPECT_EQ(Confirm(), "4 100 Swan .");
}

TEST_F(ItemSelectPopupTest, TheHoldTimerTellsWhenItIsFullUnlessItIsTakenAway) {
  int told = 0;
  auto begin = [&] {
    UIManager::Instance()->AddComponent<ItemSelectTimer>(
        UIManager::Instance()->MapHUD()->Object(),
        [&](Ref<ItemSelectTimer> timer) { timer->Init({300, 300}, [&] { ++told; }); });
    game.StepSeconds(0.4);
  };
  begin();
  Events::Raise(ItemSelectTimerEvent());
  game.StepSeconds(1);
  EXPECT_EQ(told, 0);
  begin();
  game.StepSeconds(0.5);
  EXPECT_EQ(told, 1);
  EXPECT_FALSE(World::FindAny<ItemSelectTimer>());
}

}  // namespace
