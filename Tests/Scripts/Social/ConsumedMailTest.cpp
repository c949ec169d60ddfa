#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Popups/ApologyPopupController.h"
#include "Scripts/Social/Mail/PendingMailClaims.h"
#include "Scripts/Social/Popups/SocialEngagementRewardPopupController.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Tests/Scripts/Social/SocialTest.h"

namespace {

class ConsumedMailTest : public SocialTest {
 protected:
  /// Taps away all that opens, and returns the number of reward popups.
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
  Post(Type::CustomerServiceApology, ValueMap());  // only words
  Fetch();
  EXPECT_TRUE(game.StepUntil([] { return World::FindAny<ApologyPopupController>() != nullptr; }));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
  EXPECT_EQ(LeftAtTheBackEnd(), 3u);
  Fetch();
  EXPECT_EQ(TapThrough(), 3);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
  EXPECT_EQ(LeftAtTheBackEnd(), 0u);
}

TEST_F(ConsumedMailTest, APresentWaitsForAnItemThatTheCatalogueLacks) {
  auto offer = [this](const char* item) {
    EconomyManager::Instance().LoadEconomyData({{.Id = "ALL", .Reward = {{item, 1}}}});
    game.StepSeconds(1);
  };
  auto rewards = [](const char* item) {
    return ValueMap{{"RewardMap", WriteJson(ValueMap{{item, 2}})}};
  };
  offer("OLD");
  Post(Type::CustomerServiceApology, rewards("NEW"));
  Post(Type::SocialEngagementReward, rewards("NEW"));
  Post(Type::SocialEngagementReward, rewards("OLD"));
  Post(Type::SocialEngagementReward, rewards("UNLIMITED_LIVES"));  // needs no catalogue
  Fetch();
  EXPECT_EQ(TapThrough(), 1);
  EXPECT_EQ(ThePlayer().GetItemBalance("OLD"), 2);
  EXPECT_EQ(LeftAtTheBackEnd(), 2u);
  offer("NEW");
  EXPECT_EQ(TapThrough(), 2);
  EXPECT_EQ(ThePlayer().GetItemBalance("NEW"), 4);
  EXPECT_EQ(LeftAtTheBackEnd(), 0u);
}

TEST_F(ConsumedMailTest, ThanksForTakingPartComeTogether) {
  for (int amount : {1, 2, 3}) Post(Type::SocialEngagementReward, Coins(amount));
  Post(Type::SocialEngagementReward, ValueMap{{"RewardMap", "{broken"}});
  Fetch();
  EXPECT_EQ(TapThrough(), 1);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 6);
  EXPECT_EQ(LeftAtTheBackEnd(), 0u);
}

TEST_F(ConsumedMailTest, MailWithoutContentsDoesNotHideTheNext) {
  for (Type type : {Type::CupcakeLeagueReward, Type::FreeSeasonPass}) {
    Post(type, ValueMap());
    Post(type, Coins(7));
  }
  Fetch();
  ThePlayer().DataSync();
  game.StepSeconds(1);
  Fetch();
  ThePlayer().DataSync();
  game.StepSeconds(1);
  EXPECT_EQ(LeftAtTheBackEnd(), 0u);
  EXPECT_TRUE(PendingMailClaims::All().empty());
}

TEST_F(ConsumedMailTest, WhatAnEventPaysWaitsForNoCatalogue) {
  Value result = ValueMap{{"RewardMap", R"({"NEW": 1, "HARD_CURRENCY": 7})"}};
  result["BundleId"] = "GONE";  // which only names the prize
  Post(Type::CupcakeLeagueReward, result);
  Fetch();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 7);
}

TEST_F(ConsumedMailTest, InALadderRewardsWaitForTheMap) {
  Post(Type::CupcakeLeagueReward, Coins(7));
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::TLL);
  Fetch();
  EXPECT_TRUE(Inbox().Mail.empty());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode{});
  Fetch();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 7);
}

TEST_F(ConsumedMailTest, ThePrizeOfAnEventIsOwedAShowingFromItsPaymentOn) {
  int coins = 0;
  for (Type type : {Type::SinglePlayerLeagueEventReward, Type::InfiniteStreakLeagueEventReward,
                    Type::TeamEventReward}) {
    Value result = Coins(++coins);
    result["EventId"] = "run";
    Post(type, result);
  }
  Fetch();
  for (; coins > 0; --coins) EXPECT_TRUE(UnseenPrizes::Contains({{"HARD_CURRENCY", coins}}));

  const RewardMap chest{{"HARD_CURRENCY", 9}};
  for (int i = 0; i < 2; ++i) UnseenPrizes::Note(chest, "");
  UnseenPrizes::SetSeen(chest);
  EXPECT_TRUE(UnseenPrizes::Contains(chest)) << "there are two like it";
}

TEST_F(ConsumedMailTest, EachTeamEventIsPaidByItsOwnMails) {
  auto flag = [&](const char* event, int index, int coins) {
    Value payload = Coins(coins);
    payload["EventId"] = event;
    payload["ThresholdReward"] = index;
    Post(Type::TeamEventReward, payload);
  };
  PlayerEventData::GetEventData("this", true);
  PlayerEventData::GetEventData("last", true).claimedMilestones[5] = true;
  flag("last", 3, 1000);  // has been passed before
  flag("last", 6, 1);
  flag("this", 1, 10);
  flag("this", 2, 100);
  Fetch();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 111);
}

TEST_F(ConsumedMailTest, ATeamsResultIsNotPaidAgainWithTheNext) {
  PlayerEventData::GetEventData("last", true).rewardClaimed = true;
  for (const char* event : {"last", "this"}) {
    Value result = Coins(event == std::string("last") ? 1000 : 7);
    result["EventId"] = event;
    Post(Type::TeamEventReward, result);
  }
  Fetch();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 7);
}

TEST_F(ConsumedMailTest, TheTiersOfATeamComeFromItsResultAlone) {
  Value result = Coins(7), flag = Coins(1);
  result["EventId"] = flag["EventId"] = "run";
  result["NewTier"] = 3;
  result["PreviousTier"] = 2;
  flag["ThresholdReward"] = 1;
  Post(Type::TeamEventReward, result);
  Post(Type::TeamEventReward, flag);
  Fetch();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 8);
  EXPECT_EQ(PlayerEventManager::Get<TeamEventManager>()->TakeCachedTiers(), std::pair(2, 3));
}

}  // namespace
