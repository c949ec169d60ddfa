#include <gmock/gmock.h>

#include "Scripts/UI/Items/BundleItemsAddon.h"
#include "Scripts/UI/Items/ExplicitRewardsPopup.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Items/RewardPopupController.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

using testing::ElementsAre;

class ItemDisplaysTest : public testing::Test {
 protected:
  template <class T>
  Ref<T> Make(const char* key) {
    return Templates::Make<T>(key, game.canvas->GetHUDTransform());
  }
  /// For each item that is shown: its pictures and its text.
  static std::vector<std::string> Shown(const Ref<Component>& display) {
    std::vector<std::string> items;
    for (const Ref<Image>& icon : display->Object()->GetAllBelow<Image>(true)) {
      Ref<SceneObject> item = icon->Object()->Parent();
      if (icon->Object()->Name() != "Icon" || !item->IsActive()) continue;
      std::string words;
      for (const Ref<Image>& picture : item->GetAllBelow<Image>()) {
        if (picture->IsEnabled()) words += picture->GetSprite().Key() + " ";
      }
      Ref<Text> count = item->GetBelow<Text>();
      items.push_back(words + (count ? count->GetText() : "-"));
    }
    return items;
  }

  TestInterfaceRoot game;
};

TEST_F(ItemDisplaysTest, TheRewardPopupPutsCoinsFirstAndShowsWhatFits) {
  auto popup = game.Open<RewardPopupController>();
  popup->Init("", "", {{"X_BREAKER", 0}, {"HARD_CURRENCY", 50}, {"UNLIMITED_LIVES", 7'200'000}},
              {});
  EXPECT_THAT(Shown(popup), ElementsAre("coin x50", "X_BREAKER x0", "UNLIMITED_LIVES 2h"));

  popup = game.Open<RewardPopupController>();
  popup->Init("", "", {{"X_BREAKER", 1}, {"D", 2}, {"C", 3}, {"B", 4}, {"A", 5}}, {});
  EXPECT_THAT(Shown(popup), ElementsAre("X_BREAKER x1", "x2", "x3", "x4"));
}

TEST_F(ItemDisplaysTest, TheRewardPopupIsClaimedOnceAlsoByTheBackKey) {
  int claims = 0;
  auto popup = game.Open<RewardPopupController>();
  popup->Init("", "", {{"HARD_CURRENCY", 50}}, [&] { ++claims; });
  game.StepSeconds(0.5);
  Events::Raise(AndroidBackButtonEvent());
  EXPECT_EQ(claims, 1);
  popup->Confirm();
  game.StepSeconds(0.5);
  EXPECT_EQ(claims, 1);
  EXPECT_FALSE(popup);
}

TEST_F(ItemDisplaysTest, ARowTakesTheLayoutForItsItemsAndDoublesRocketsInALevel) {
  auto row = Make<BundleItemsAddon>("BundleItems");
  const RewardMap offer = {{"MATCH4_RANDOM_REPLACEMENT", 1}, {"MATCHL_RANDOM_REPLACEMENT", 1}};
  row->Init(offer, true, true);
  EXPECT_THAT(Shown(row), ElementsAre("rocket x2", "bomb x1"));
  row->Init(offer, false, true);
  EXPECT_THAT(Shown(row), ElementsAre("rocket x1", "bomb x1"));
  EXPECT_FALSE(row->InitLayout(8));
  EXPECT_THAT(Shown(row), ElementsAre());
}

TEST_F(ItemDisplaysTest, SlotsShowEachFillingAsIfItWereTheFirst) {
  auto display = Make<ItemDisplayAddon>("ItemDisplay");
  display->Init(RewardMap{{"USER_PROFILE_KIT", 1}, {"X_BREAKER", 0}, {"ENERGY", 1}}, true);
  EXPECT_THAT(Shown(display), ElementsAre(testing::MatchesRegex("avatar_selected .*KIT x1"),
                                          "X_BREAKER -", "star x1"));
  display->Init(RewardMap{{"UNLIMITED_LIVES", 1'800'000}, {"X_BREAKER", 3}}, true);
  EXPECT_THAT(Shown(display), ElementsAre("UNLIMITED_LIVES 30m", "X_BREAKER x3"));
  display->Init(RewardMap{{"E", 1}, {"D", 2}, {"C", 3}, {"B", 4}, {"A", 5}}, true);
  EXPECT_THAT(Shown(display), ElementsAre("x1", "x2", "x3", "x4"));
}

TEST_F(ItemDisplaysTest, ACheckMarkStandsInPlaceOfAMissingText) {
  auto display = Make<ItemDisplayAddon>("ItemDisplayWithChecks");
  display->Init(ItemMap<std::string>{{"ENERGY", ""}, {"X_BREAKER", "1/4"}}, true);
  EXPECT_THAT(Shown(display), ElementsAre("star check -", "X_BREAKER 1/4"));
}

TEST_F(ItemDisplaysTest, ASingleItemIsCountedAsSuitsItsKind) {
  const struct {
    const char* item;
    int count;
    const char* shown;
  } cases[] = {{"HARD_CURRENCY", 1, "coin 1"},
               {"UNLIMITED_LIVES", 1'800'000, "UNLIMITED_LIVES 30m"},
               {"MATCHL_RANDOM_REPLACEMENT", 2, "bomb x2"},
               {"MATCHL_RANDOM_REPLACEMENT", 1, "bomb -"}};
  for (const auto& [item, count, shown] : cases) {
    auto popup = game.Open<ExplicitRewardsPopup>();
    popup->Init(item, count);
    EXPECT_THAT(Shown(popup), ElementsAre(testing::EndsWith(shown)));
  }
  int calls = 0;
  game.Open<ExplicitRewardsPopup>()->Init("X_BREAKER", 0, [&] { ++calls; });
  game.Step(2);
  EXPECT_EQ(game.manager->PopupCount(), 0);
  EXPECT_EQ(calls, 1);
}

}  // namespace
