#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Tests/Scripts/Social/SocialTest.h"

namespace {

class InboxTest : public SocialTest {
 protected:
  /// "1x4" for an item of four mails of type 1.
  std::vector<std::string> Listed() {
    std::vector<std::string> items;
    for (const SharedInboxItem& item : Inbox().Mail) {
      const auto* mail = item->First<InGameMailInboxMessage>();
      std::string kind = mail ? std::to_string(static_cast<int>(mail->Type)) : "other";
      items.push_back(Format("{0}x{1}", kind, item->Messages.size()));
    }
    return items;
  }
};

TEST_F(InboxTest, GroupsLivesAndHidesWhatIsNotForThePlayersHands) {
  PostLives(11, Type::TeamLife);
  PostLives(3);
  for (int type = 0; type <= 14; ++type) {
    if (type != 1 && type != 9) Post(static_cast<Type>(type), ValueMap{{"Lives", "1"}});
  }
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::LADDER);  // nothing is consumed
  ASSERT_TRUE(Fetch());
  EXPECT_THAT(Listed(),
              testing::ElementsAre("0x1", "1x3", "2x1", "3x1", "4x1", "8x1", "9x4", "9x4", "9x3"));
  EXPECT_EQ(Inbox().Mail[1]->GetMaxLives(), 1);
  EXPECT_EQ(Inbox().Mail[0]->GetMaxLives(), 0);  // a text is no number of lives
}

TEST_F(InboxTest, LivesAreTakenAsFarAsThePlayerLacksThem) {
  struct {
    int lives, bonus;
    bool isUnlimited;
    bool isTaken;
    int livesAfter, left;
  } cases[] = {{0, 0, false, true, 4, 0},
               {3, 0, false, true, 5, 2},
               {5, 0, false, false, 5, 4},
               {7, 0, false, false, 7, 4},  // a season's lives may outlast it
               {2, 0, true, false, 2, 4}};
  for (const auto& [lives, bonus, isUnlimited, isTaken, livesAfter, left] : cases) {
    Backend().Tables().Run("DELETE FROM mail");
    PostLives(4);
    Fetch();
    PlayerRecord().currentLives = lives;
    PlayerRecord().unlimitedLivesMs = isUnlimited ? Now() + Hour : 0;
    EXPECT_EQ(Inbox().GetInboxLivesCount(), lives < 5);
    EXPECT_EQ(Inbox().GetAvailableMailWithLives() != nullptr, isTaken) << lives;
    EXPECT_EQ(Take(Inbox().Mail.at(0)), isTaken) << lives;
    EXPECT_EQ(PlayerRecord().currentLives, livesAfter);
    EXPECT_EQ(LeftAtTheBackEnd(), static_cast<std::size_t>(left));
  }
}

TEST_F(InboxTest, OtherMailIsTakenWithAnyNumberOfLives) {
  PlayerRecord().currentLives = 9;
  Post(Type::Generic, Coins(30));
  Fetch();
  EXPECT_TRUE(Take(Inbox().Mail.at(0)));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
  EXPECT_TRUE(Inbox().Mail.empty());
}

TEST_F(InboxTest, PaysOnceHoweverOftenItIsAsked) {
  Post(Type::Generic, Coins(30));
  Fetch();
  Backend().SetDelay(0.5);
  SharedInboxItem item = Inbox().Mail.at(0);
  std::vector<bool> answers;
  for (int i = 0; i < 3; ++i)
    Inbox().ConsumeItem(item, [&](bool taken) { answers.push_back(taken); });
  game.StepSeconds(3);
  EXPECT_EQ(answers.size(), 3u);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
}

TEST_F(InboxTest, HasWhatCameWhileThePlayerWasAwayFromTheMap) {
  PostLives(1);
  StayAway(Minute);
  EXPECT_EQ(Inbox().Mail.size(), 1u);
}

TEST_F(InboxTest, ClaimsNoMoreLivesThanFitHoweverSlowTheAnswersAre) {
  PlayerRecord().currentLives = 4;
  PostLives(1, Type::TeamLife);
  PostLives(1, Type::ReplySendLife);
  Fetch();
  Backend().SetDelay(0.5);
  for (const SharedInboxItem& item : std::vector(Inbox().Mail)) Inbox().ConsumeItem(item);
  game.StepSeconds(3);
  EXPECT_EQ(PlayerRecord().currentLives, 5);
  EXPECT_EQ(LeftAtTheBackEnd(), 1u);
}

TEST_F(InboxTest, PaysWhenTheAnswerToAClaimWasLost) {
  Post(Type::Generic, Coins(30));
  Fetch();
  SharedInboxItem item = Inbox().Mail.at(0);
  LoseNextAnswer("claimMessages");
  EXPECT_FALSE(Take(item));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
  EXPECT_TRUE(Take(item));  // the claimed mail is still listed, and is now paid
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
  EXPECT_TRUE(Fetch());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
}

TEST_F(InboxTest, AnOlderListMakesNoClaimForgotten) {
  Post(Type::Generic, Coins(30));
  Fetch();
  Backend().SetDelay(3);
  Inbox().FetchMail();
  Backend().SetDelay(0);
  LoseNextAnswer("claimMessages");
  EXPECT_FALSE(Take(Inbox().Mail.at(0)));
  game.StepSeconds(4);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
  EXPECT_TRUE(Inbox().Mail.empty());
}

TEST_F(InboxTest, DoesNotPayWhatAnotherDeviceHasTaken) {
  Post(Type::Generic, Coins(30));
  Fetch();
  Backend().Tables().Run("DELETE FROM mail");
  EXPECT_TRUE(Take(Inbox().Mail.at(0)));
  EXPECT_TRUE(Fetch());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
}

TEST_F(InboxTest, ARefusedClaimLeavesTheMail) {
  Post(Type::Generic, Coins(30));
  Fetch();
  Backend().Functions().Refuse("claimMessages", StatusCode::Unavailable, 1);
  EXPECT_FALSE(Take(Inbox().Mail.at(0)));
  EXPECT_TRUE(Fetch());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
  EXPECT_TRUE(Take(Inbox().Mail.at(0)));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
}

TEST_F(InboxTest, WhatCannotBeSavedIsClaimedAgainLaterButNotWithoutEnd) {
  Post(Type::Generic, Coins(30));
  Post(Type::Generic, Coins(50));
  Fetch();
  const std::string save = Constants::PlayerDataPath + UserId();
  Files::Remove(save);
  Files::Write(save + "/in the way", "");
  auto claims = std::make_shared<int>();
  Backend().Functions().Called.Add(
      [claims](const FunctionCall& call) { *claims += call.Name == "claimMessages"; });
  for (const SharedInboxItem& item : std::vector(Inbox().Mail)) Inbox().ConsumeItem(item);
  game.StepSeconds(5);
  EXPECT_EQ(*claims, 2);

  Files::Remove(save);
  Fetch();
  game.StepSeconds(1);
  EXPECT_EQ(*claims, 3);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 80);
}

TEST_F(InboxTest, PlayersMailBringsLivesOnly) {
  Value payload = Coins(9999);
  payload["Lives"] = 1;
  payload["BundleId"] = "COIN_PACK_9999";
  PlayerRecord().currentLives = 1;
  Post(Type::TeamLife, payload, "somebody");
  Fetch();
  EXPECT_TRUE(Take(Inbox().Mail.at(0)));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
  EXPECT_EQ(PlayerRecord().currentLives, 2);
}

TEST_F(InboxTest, OneBrokenMailHoldsNothingUp) {
  AnswerWith("LIST_MESSAGES",
             Value::MakeList(
                 {5, nullptr, ValueMap{{"Type", 0}}, ValueMap{{"Id", "7"}, {"Type", 99}},
                  ValueMap{{"Id", "8"}, {"Type", 0}, {"Payload", 3}},
                  ValueMap{{"id", "9"}, {"type", 6}, {"payload", ValueMap{{"RewardMap", "{"}}}},
                  ValueMap{{"id", "10"}, {"type", 0}, {"subtitle", "Hello"}}}));
  EXPECT_TRUE(Fetch());
  ASSERT_EQ(Inbox().Mail.size(), 2u);
  EXPECT_EQ(Inbox().Mail[1]->Messages[0]->Message, "Hello");
  for (const Value& rude : {Value(), Value("x"), Value(ValueMap{{"a", 1}})}) {
    AnswerWith("LIST_MESSAGES", rude);
    EXPECT_TRUE(Fetch());
  }
}

TEST_F(InboxTest, APresentWaitsForABundleThatTheCatalogueLacks) {
  auto offer = [this](const char* bundle) {
    EconomyManager::Instance().LoadEconomyData({{.Id = bundle, .Reward = {{"HARD_CURRENCY", 30}}}});
    game.StepSeconds(1);
  };
  offer("NEW");
  Heard<NewMailHUDEvent> badge;
  Post(Type::EventReward, ValueMap{{"BundleId", "OLD"}});
  Fetch();
  EXPECT_TRUE(Inbox().Mail.empty());
  EXPECT_FALSE(badge.events.back().Enable);
  offer("OLD");
  ASSERT_EQ(Inbox().Mail.size(), 1u);
  EXPECT_TRUE(badge.events.back().Enable);
  SharedInboxItem listed = Inbox().Mail[0];
  offer("NEW");
  EXPECT_FALSE(Take(listed));
  EXPECT_TRUE(Inbox().Mail.empty());
  EXPECT_EQ(LeftAtTheBackEnd(), 1u);
  offer("OLD");
  Inbox().ConsumeItem(Inbox().Mail.at(0));
  offer("NEW");  // before the reply
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
  offer("OLD");
  Fetch();
  game.StepSeconds(1);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
}

TEST_F(InboxTest, TheFirstFriendsGiftNeedsItsTokenAndComesOnce) {
  Fetch();
  EXPECT_TRUE(Inbox().Mail.empty());
  PlayerRecord().inventory[Constants::PreRegToken] = 1;
  Fetch();
  Fetch();
  ASSERT_EQ(Inbox().Mail.size(), 1u);
  EXPECT_EQ(Inbox().Mail[0]->messageType(), InboxItem::MessageType::PreReg);
}

}  // namespace
