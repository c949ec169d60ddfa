#include "Scripts/Data/Record/PlayerKeyValue.h"

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Data/Json.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Tests/Engine/Scene/Probe.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using namespace PlayerKeyValue;

TEST(PlayerKeyValueTest, KeepsEachKindInItsStoredForm) {
  TestEngine engine;
  SetBoolValue(Key::FirstTimeNoLivesTriggered, true);
  SetIntValue(Key::D0CoinSpend, 250);
  SetIntValue("LastSeenFriendsCountdiz", 7);
  SetLongValue(Key::LastWelcomeBackCheckTime, 1'700'000'000'000);
  SetStringValue(Key::LanguageCode, "pt-BR");
  Save();

  Value stored = ParseJson(Files::Read("Settings.json").value_or(""));
  EXPECT_EQ(WriteJson(stored),
            R"({"FirstTimeNoLivesTriggered":1,"D0CoinSpend":250,"LastSeenFriendsCountdiz":7,)"
            R"("LastWelcomeBackCheckTime":"1700000000000","LanguageCode":"pt-BR"})");
  EXPECT_EQ(GetLongValue(Key::LastWelcomeBackCheckTime), 1'700'000'000'000);
}

TEST(PlayerKeyValueTest, AnswersForMissingAndUnreadableValues) {
  TestEngine engine;
  LogLines log;
  EXPECT_FALSE(GetBoolValue(Key::TosAccepted));
  EXPECT_EQ(GetLongValue(Key::LastWelcomeBackCheckTime), std::nullopt);
  EXPECT_EQ(GetFloatValue(Key::AdTracking, 0.5f), 0.5f);
  EXPECT_THAT(log.Take(), testing::IsEmpty());

  SetIntValue(Key::TosAccepted, 2);
  EXPECT_FALSE(GetBoolValue(Key::TosAccepted));
  SetStringValue(Key::LastWelcomeBackCheckTime, "soon");
  EXPECT_EQ(GetLongValue(Key::LastWelcomeBackCheckTime), std::nullopt);
  EXPECT_THAT(log.Take(), testing::ElementsAre(testing::StartsWith("Unable to convert soon ")));
}

TEST(PlayerKeyValueTest, ResetLeavesWhatBelongsToOnePlayer) {
  TestEngine engine;
  SetStringValue(Key::SentRequests, "[]");
  SetBoolValue(Key::HasSeenWrenfoldPromo, true);
  SetStringValue("SentRequestsdiz", "[1]");
  PlayerKeyValue::Reset();
  EXPECT_FALSE(HasDataForKey(Key::SentRequests) || HasDataForKey(Key::HasSeenWrenfoldPromo));
  EXPECT_EQ(GetStringValue("SentRequestsdiz"), "[1]");
}

TEST(PlayerKeyValueTest, EachUserHasTheirOwnButTheDevicesAreShared) {
  TestEngine engine;
  // Old devices have one set for all users. The first user who asks gets it.
  SetLongValue(Key::PiggyBankTimer, 7);
  SetIntValue(Key::UnseenChatMessageCount, 3);
  SetBoolValue(Key::TosAccepted, true);
  LocalAuth& auth = LocalBackend::Instance().Auth();
  std::string ada = LocalBackend::Instance().Users().Create();
  std::string bob = LocalBackend::Instance().Users().Create();
  auth.SignInAs(ada);
  EXPECT_EQ(GetLongValue(Key::PiggyBankTimer), 7);
  SetIntValue(Key::UnseenChatMessageCount, 4);
  auth.SignInAs(bob);
  EXPECT_FALSE(HasDataForKey(Key::PiggyBankTimer));
  EXPECT_EQ(GetIntValue(Key::UnseenChatMessageCount), 0);
  EXPECT_TRUE(GetBoolValue(Key::TosAccepted));
  SetLongValue(Key::PiggyBankTimer, 8);
  auth.SignInAs(ada);
  EXPECT_EQ(GetLongValue(Key::PiggyBankTimer), 7);
  EXPECT_EQ(GetIntValue(Key::UnseenChatMessageCount), 4);
  EXPECT_EQ(GetStringValue("PiggyBankTimer" + bob), "8");
}

TEST(PlayerPreferencesTest, CountsDismissedSuggestionsForOneTeamEvent) {
  TestEngine engine;
  using Player = PlayerPersistenceManager;
  Player::SetSuggestionDismissed(3);
  EXPECT_EQ(Player::SuggestionDismissed(), 0) << "no team event runs";

  SceneObject::Make("events")->Add<PlayerEventManager>();
  auto run = [](const char* id) {
    auto event = std::make_shared<TeamEventConfig>();
    event->Id = id;
    PlayerEventManager::Get<TeamEventManager>()->SetCurrentEvent(event);
  };
  run("autumn");
  Player::SetSuggestionDismissed(2);
  EXPECT_EQ(Player::SuggestionDismissed(), 2);
  run("winter");
  EXPECT_EQ(Player::SuggestionDismissed(), 0);
}

}  // namespace
