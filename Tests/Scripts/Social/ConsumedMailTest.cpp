#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Popups/ApologyPopupController.h"
#include "Scripts/Social/Mail/PendingMailClaims.h"
#include "Scripts/Social/Popups/SocialEngagementRewardPopupController.h"
#include "Tests/Scripts/Social/SocialTest.h"

namespace {

class ConsumedMailTest : public SocialTest {
 protected:
  /// Until the queue has nothing left, the player taps whatever opens.
  int TapThrough() {
    int popups = 0;
    for (int i = 0; i < 12; ++i) {
      game.StepSeconds(2);
      if (auto popup = World::FindAny<RewardPopupController>()) {
        ++popups;
        popup->Confirm();
      } else if (auto reward = World::FindAny<ProgressionBonusPopup>()) {
        reward->OnUserClick();
      }
    }
    return popups;
  }
};

TEST_F(ConsumedMailTest, AnApologyIsShownAndPaidOnceAndOnlyThenTaken) {
  Post(Type::CustomerServiceApology, Coins(10));
  Post(Type::CustomerServiceApology, Coins(20));
  Post(Type::CustomerServiceApology, ValueMap());  // no more than words
  Fetch();
  EXPECT_TRUE(game.StepUntil([] { return World::FindAny<ApologyPopupController>() != nullptr; }));
  EXPECT_EQ(Player().HardCurrencyBalance(), 0);
  EXPECT_EQ(LeftAtTheBackEnd(), 3u);
  Fetch();
  EXPECT_EQ(TapThrough(), 3);
  EXPECT_EQ(Player().HardCurrencyBalance(), 30);
  EXPECT_EQ(LeftAtTheBackEnd(), 0u);
}

TEST_F(ConsumedMailTest, ThanksForTakingPartComeTogether) {
  for (int amount : {1, 2, 3}) Post(Type::SocialEngagementReward, Coins(amount));
  Post(Type::SocialEngagementReward, ValueMap{{"RewardMap", "{broken"}});
  Fetch();
  EXPECT_EQ(TapThrough(), 1);
  EXPECT_EQ(Player().HardCurrencyBalance(), 6);
  EXPECT_EQ(LeftAtTheBackEnd(), 0u);
}

TEST_F(ConsumedMailTest, MailWithoutContentsDoesNotHideTheNext) {
  for (Type type : {Type::CupcakeLeagueReward, Type::FreeSeasonPass}) {
    Post(type, ValueMap());
    Post(type, Coins(7));
  }
  Fetch();
  Player().DataSync();
  game.StepSeconds(1);
  Fetch();
  Player().DataSync();
  game.StepSeconds(1);
  EXPECT_EQ(LeftAtTheBackEnd(), 0u);
  EXPECT_TRUE(PendingMailClaims::All().empty());
}

TEST_F(ConsumedMailTest, InALadderRewardsWaitForTheMap) {
  Post(Type::CupcakeLeagueReward, Coins(7));
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::TLL);
  Fetch();
  EXPECT_TRUE(Inbox().Mail.empty());
  EXPECT_EQ(Player().HardCurrencyBalance(), 0);
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode{});
  Fetch();
  EXPECT_EQ(Player().HardCurrencyBalance(), 7);
}

}  // namespace
