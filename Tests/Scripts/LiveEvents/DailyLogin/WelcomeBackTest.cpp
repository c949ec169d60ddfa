#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/DailyLogin/WelcomeBackFeature.h"
#include "Scripts/LiveEvents/DailyLogin/WelcomeBackPopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using enum PlayerKeyValue::Key;

class WelcomeBackTest : public PlayerTest {
 protected:
  static constexpr std::int64_t Day = 24 * Hour;

  void SetUp() override {
    PlayerTest::SetUp();
    SetRemote("welcomeBack", R"({ "rewards": { "HARD_CURRENCY": 70 } })");
  }
  static WelcomeBackFeature& Welcome() { return WelcomeBackFeature::Instance(); }
};

TEST_F(WelcomeBackTest, IsForThoseWhoWereLongAway) {
  struct Case {
    int level;
    std::int64_t lastVisit, lastClaim;  // milliseconds ago; 0: never
    bool isEligible;
  };
  const Case cases[] = {{2, 6 * Day, 0, true},        {2, 6 * Day - Minute, 0, false},
                        {1, 60 * Day, 0, false},      {2, 6 * Day, 20 * Day, false},
                        {2, 6 * Day, 21 * Day, true}, {2, 0, 0, false}};
  for (const Case& each : cases) {
    PlayerRecord().maxLevelId = each.level;
    PlayerKeyValue::SetLongValue(LastWelcomeBackCheckTime,
                                 each.lastVisit ? Now() - each.lastVisit : 0);
    PlayerKeyValue::SetLongValue(LastWelcomeBackRewardClaimTime,
                                 each.lastClaim ? Now() - each.lastClaim : 0);
    EXPECT_EQ(Welcome().IsEligible(), each.isEligible) << &each - cases;
  }
}

TEST_F(WelcomeBackTest, PaysOnceHoweverThePopupIsClosed) {
  PlayerRecord().maxLevelId = 20;
  PlayerKeyValue::SetLongValue(LastWelcomeBackCheckTime, Now() - 10 * Day);
  Welcome().Refresh();
  Welcome().Refresh();  // the player has just been here
  ASSERT_TRUE(game.StepUntil(
      [] { return UIManager::Instance()->IsPopupActive<WelcomeBackPopupController>(); }));
  game.StepSeconds(1);
  UIManager::Instance()->GetActivePopup<WelcomeBackPopupController>()->OnCancel();
  game.StepSeconds(5);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 70);
  EXPECT_FALSE(Welcome().IsEligible());
}

}  // namespace
