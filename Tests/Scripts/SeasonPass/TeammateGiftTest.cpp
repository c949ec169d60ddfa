#include "Scripts/SeasonPass/TeammateGift.h"

#include "Tests/Scripts/SeasonPass/SeasonPassTest.h"

namespace {

class TeammateGiftTest : public SeasonPassTest {
 protected:
  static void TakeSeason(const RewardMap& gift, const std::string& id = "Season") {
    SeasonPassEventConfig season = Season(id);
    season.GuildMemberBattlePassUnlockRewards = gift;
    Take({season});
  }
  static int Coins() { return ThePlayer().HardCurrencyBalance(); }
};

TEST_F(TeammateGiftTest, IsPaidWithItsMarkOnceForEachTeammateAndSeason) {
  EXPECT_FALSE(TeammateGift::CanReceiveReward("Mia"));
  TakeSeason({{"HARD_CURRENCY", 20}});
  EXPECT_EQ(TeammateGift::Collect("Mia").size(), 1u);
  EXPECT_EQ(Coins(), 20);
  ASSERT_TRUE(Sync());
  ASSERT_TRUE(Load());
  EXPECT_TRUE(TeammateGift::Collect("Mia").empty());
  EXPECT_EQ(Coins(), 20);
  TeammateGift::Collect("Max");
  EXPECT_EQ(Coins(), 40);
  Pass(Day);
  EXPECT_FALSE(TeammateGift::CanReceiveReward("Ada"));
}

TEST_F(TeammateGiftTest, WithoutCoinsGivesNothingAndStays) {
  TakeSeason({{"X_BREAKER", 1}});
  EXPECT_TRUE(TeammateGift::Collect("Mia").empty());
  EXPECT_TRUE(TeammateGift::CanReceiveReward("Mia"));
  EXPECT_EQ(ThePlayer().GetItemBalance("X_BREAKER"), 0);
}

}  // namespace
