#include "Backend/Site/LocalSite.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Tests/Scripts/Social/SocialTest.h"

namespace {

using Status = FacebookResponse::Status;

class SocialManagerTest : public SocialTest {
 protected:
  void SetUp() override {
    SocialTest::SetUp();
    Backend().Cloud().Village().MoveIn();
  }
  void Connect() {
    AuthManager::Instance().FacebookLogin("test");
    ASSERT_TRUE(game.StepUntil([] { return Social().FacebookData.has_value(); }));
  }
  static void LeaveOneLife() {
    while (ThePlayer().CurrentLives() > 1) ThePlayer().ConsumeRegularLife();
  }
  static std::string FirstFriend() {
    return Social().RefreshGameFriendsEligibility().fbFriends.begin()->first;
  }
  /// Without the levels, which are fetched meanwhile.
  static std::vector<std::string> PortraitsAsked() {
    std::vector<std::string> paths;
    for (const std::string& path : LocalSite::Instance().Asked())
      if (path.starts_with("Members/")) paths.push_back(path);
    return paths;
  }
  static void AddRequest(int type, const std::string& message) {
    Backend().Tables().Run(
        "INSERT INTO app_requests (recipient, sender, type, message) VALUES (?, ?, ?, ?)",
        {Social().FacebookData->Id, FirstFriend(), type, message});
  }
  void MakeFriend() {
    std::string other = Backend().Users().Create();
    Backend().Cloud().Answer({"REGISTER_FRIEND_INSTALL", {{"REF_ID", UserId()}}},
                             Backend().Users().IssueToken(other));
    Social().FetchFriends();
    game.Step(3);
  }
};

TEST_F(SocialManagerTest, KnowsTheFriendsOfWhoConnectsUntilTheyDisconnect) {
  EXPECT_EQ(Social().GetTotalFriendsCount(), 1);
  Connect();
  EXPECT_EQ(Social().GetTotalFriendsCount(), 5);
  MakeFriend();
  EXPECT_EQ(Social().GetTotalFriendsCount(), 6);
  EXPECT_TRUE(Social().HasNewFriends);
  Heard<SocialEvent> heard;
  AuthManager::Instance().FacebookLogout();
  ASSERT_TRUE(game.StepUntil([&] { return heard.Count() == 2; }));
  EXPECT_EQ(Social().GetTotalFriendsCount(), 2);
  EXPECT_FALSE(Social().FacebookData);
}

TEST_F(SocialManagerTest, ShowsNoFriendsOfWhoeverWasLoggedInBefore) {
  Connect();
  Backend().Social().LogOut();  // which the network can do at any time
  Backend().Social().SetMember("ada");
  AuthManager::Instance().FacebookLogin("test");
  EXPECT_TRUE(
      game.StepUntil([] { return Social().FacebookData && Social().FacebookData->Id == "ada"; }));
}

TEST_F(SocialManagerTest, TheFirstCountOfFriendsIsNoNews) {
  PlayerKeyValue::DeleteValue("LastSeenFriendsCount" + UserId());
  MakeFriend();
  EXPECT_FALSE(Social().HasNewFriends);
  EXPECT_EQ(Social().GetLastSeenFriendsCount(), 2);
  MakeFriend();
  EXPECT_TRUE(Social().HasNewFriends);
}

TEST_F(SocialManagerTest, AsksAgainForFriendsThatCouldNotBeTold) {
  MakeFriend();
  auto friendsOfNewSession = [&] {
    Events::Raise(AuthEvent{.EventType = AuthEvent::Type::BackendIdentityChange});
    game.Step(5);
    return Social().GetTotalFriendsCount();
  };
  Backend().Functions().Refuse("LIST_FRIENDS", StatusCode::Unavailable, 1);
  EXPECT_EQ(friendsOfNewSession(), 1);
  Fetch();
  game.Step(3);
  EXPECT_EQ(Social().GetTotalFriendsCount(), 2);
  GoOffline();
  EXPECT_EQ(friendsOfNewSession(), 1);
  auto asked = std::make_shared<int>();  // the game calls until its end
  Backend().Functions().Called.Add(
      [asked](const FunctionCall& call) { *asked += call.Name == "LIST_FRIENDS"; });
  Backend().SetOffline(false);
  GameManager::Instance()->SetOffline(false);
  game.Step(3);
  EXPECT_EQ(Social().GetTotalFriendsCount(), 2);
  EXPECT_EQ(*asked, 1);
}

TEST_F(SocialManagerTest, AnOlderListTakesNoNewFriendAway) {
  Backend().SetDelay(3);
  Social().FetchFriends();
  Backend().SetDelay(0);
  SDKManager::Instance()->TryParseLink("bwk://invite/" + Backend().Users().Create());
  game.StepSeconds(4);
  EXPECT_EQ(Social().GetTotalFriendsCount(), 2);
}

TEST_F(SocialManagerTest, ANewFriendIsKnownThoughAListWasAnsweredFirst) {
  Backend().SetDelay(3);
  SDKManager::Instance()->TryParseLink("bwk://invite/" + Backend().Users().Create());
  Backend().SetDelay(0);
  Backend().Functions().Replace("LIST_FRIENDS", [](const ValueMap&) {
    Backend().Functions().Replace("LIST_FRIENDS", {});
    return FunctionReply{StatusCode::Ok, ValueMap{{"friends", ValueMap()}}};
  });
  Social().FetchFriends();
  game.StepSeconds(4);
  EXPECT_EQ(Social().GetTotalFriendsCount(), 2);
}

TEST_F(SocialManagerTest, KeepsItsFriendsWhenAReplyHasNone) {
  MakeFriend();
  for (const Value& rude : {Value(), Value("x"), Value(ValueMap{{"others", 1}})}) {
    Heard<SocialEvent> heard;
    Backend().Functions().Replace(
        "LIST_FRIENDS", [rude](const ValueMap&) { return FunctionReply{StatusCode::Ok, rude}; });
    Social().FetchFriends();
    game.Step(3);
    EXPECT_EQ(Social().GetTotalFriendsCount(), 2);
    EXPECT_EQ(heard.Count(), 0u);
  }
}

TEST_F(SocialManagerTest, MendsItsLoginAFewTimesAndThenGivesUp) {
  Connect();
  Social().Logout();
  Backend().Network().AskFor(Status::RefreshAccessToken, 3);
  Social().GetFacebookData(false);
  game.StepSeconds(1);
  EXPECT_TRUE(Social().FacebookData);

  Social().Logout();
  Backend().Network().AskFor(Status::RefreshAccessToken, 4);
  Social().GetFacebookData(false);
  game.StepSeconds(1);
  EXPECT_FALSE(Social().FacebookData);
  EXPECT_EQ(Logged("RefreshFacebookAccessToken max retry reached: 3"), 1);

  Backend().Network().AskFor(Status::ForceAuth);
  Social().GetFacebookData(false);
  EXPECT_TRUE(game.StepUntil([] { return Social().FacebookData.has_value(); }));
  Backend().Network().AskFor(Status::UnknownException);
  Social().GetFacebookData(true);
  game.Step(3);
  EXPECT_EQ(Logged("OnFacebookResponse UnknownException"), 1);
}

TEST_F(SocialManagerTest, OffersTheRewardForTheFewestFriendsFirst) {
  Social().SetFriendRewardQuests(
      {{"V_TREES_10", "V1_TREES"}, {"V_BENCH_3", "V1_BENCH"}, {"V_NONE", "X"}});
  EXPECT_EQ(Logged("Cannot parse vanity quest V_NONE"), 1);
  EXPECT_EQ(Social().GetNextFriendQuest()->FriendsRequired, 3);
  Social().SetFriendRewardQuests({});
  PlayerRecord().completedQuests.push_back("V_BENCH_3");
  EXPECT_EQ(Social().GetNextFriendQuest()->QuestRewardItem, "V1_TREES");
  PlayerRecord().completedQuests.push_back("V_TREES_10");
  EXPECT_FALSE(Social().GetNextFriendQuest());
}

// Portraits.

TEST_F(SocialManagerTest, FetchesAPortraitOnceAndAgainWhenThatHasFailed) {
  Connect();
  std::string id = FirstFriend();
  auto ask = [&] {
    int pictures = 0, answers = 0;
    for (int i = 0; i < 3; ++i) {
      Social().GetFriendTexture(id, [&](Asset<Sprite> picture) {
        pictures += static_cast<bool>(picture);
        ++answers;
      });
    }
    game.StepSeconds(1);
    EXPECT_EQ(answers, 3);
    return pictures;
  };
  LocalSite::Instance().SetGone(true);
  EXPECT_EQ(ask(), 0);
  LocalSite::Instance().SetGone(false);
  EXPECT_EQ(ask(), 3);
  EXPECT_EQ(ask(), 3);
  EXPECT_EQ(PortraitsAsked().size(), 2u);
}

TEST_F(SocialManagerTest, AsksOnlyTheWebAndTheHostingSiteForPortraits) {
  Connect();
  for (const char* id : {"../../../Data/Prices", "a?b#c", "é/%2e%2e"}) {
    Social().GetFacebookTextureById(id, [](Asset<Sprite> picture) { EXPECT_FALSE(picture); });
    game.Step(5);
  }
  for (const std::string& path : PortraitsAsked())
    EXPECT_EQ(std::ranges::count(path, '/'), 2) << path;
  EXPECT_EQ(PortraitsAsked().size(), 3u);
  Backend().Functions().Replace("getFacebookData", [](const ValueMap&) {
    Value other = ValueMap{
        {"id", "7"}, {"picture", ValueMap{{"data", ValueMap{{"url", "file:///etc/passwd"}}}}}};
    return FunctionReply{StatusCode::Ok,
                         ValueMap{{"friends", ValueMap{{"data", Value::MakeList({other})}}}}};
  });
  Social().GetFacebookData(true);
  game.Step(3);
  Social().GetFriendTexture("7", [](Asset<Sprite> picture) { EXPECT_FALSE(picture); });
  game.Step(5);
  EXPECT_EQ(PortraitsAsked().size(), 3u);
}

// Lives.

TEST_F(SocialManagerTest, EachFriendGetsALifeADayWhicheverWayItTakes) {
  Connect();
  MakeFriend();
  std::string member = FirstFriend();
  std::string invited = Social().RefreshGameFriendsEligibility().gsFriends.begin()->first;
  auto eligible = [&] {
    auto [fbFriends, gsFriends] = Social().RefreshGameFriendsEligibility();
    return std::vector{fbFriends.at(member).IsEligibleForRequest,
                       gsFriends.at(invited).IsEligibleForRequest, Social().CanSendSelfALife};
  };
  auto send = [&] {
    return std::vector{
        Await([&](auto done) {
          Social().SendFacebookAppRequest({member}, FacebookAppRequestType::Send, done);
        }),
        Await(
            [&](auto done) { Social().SendInGameMailLifeRequest(invited, Type::SendLife, done); }),
        Await([&](auto done) {
          Social().SendInGameMailLifeRequest(UserId(), Type::ReplySendLife, done);
        })};
  };
  auto livesOnTheirWay = [] {
    return Backend().Tables().Run("SELECT id FROM app_requests").size() +
           Backend().Tables().Run("SELECT id FROM mail").size();
  };
  const std::vector all(3, true), none(3, false);
  std::size_t before = livesOnTheirWay();
  EXPECT_EQ(eligible(), all);
  LoseNextAnswer("postFacebookAppRequests");
  LoseNextAnswer("SEND_FRIEND_MSG");
  EXPECT_EQ(send(), std::vector({false, false, true}));
  EXPECT_EQ(eligible(), std::vector({true, true, false}));
  EXPECT_EQ(send(), all) << "they have had theirs";
  EXPECT_EQ(eligible(), none);
  EXPECT_EQ(livesOnTheirWay(), before + 3);
  Events::Raise(
      AuthEvent{.EventType = AuthEvent::Type::BackendAuthComplete});  // reads what is stored
  EXPECT_EQ(eligible(), none);
  game.StepSeconds(0.5);  // lets the server's time arrive first
  Pass(24 * Hour);
  EXPECT_EQ(eligible(), all);
}

TEST_F(SocialManagerTest, ClaimsInvitesByItselfAndAnswersLives) {
  Connect();
  std::string other = FirstFriend();
  AddRequest(0, "Join me");
  AddRequest(1, "A life");
  AddRequest(2, "A life back");
  AddRequest(1, "");  // without a text it cannot be shown
  LeaveOneLife();
  Fetch();
  game.Step(5);
  EXPECT_EQ(Social().Requests.size(), 2u);
  ASSERT_EQ(Inbox().Mail.size(), 2u);
  EXPECT_EQ(Inbox().Mail[0]->First<FacebookInboxMessage>()->From->Id, other);
  auto answers = std::make_shared<int>();  // the game calls until its end
  Backend().Functions().Called.Add(
      [answers](const FunctionCall& call) { *answers += call.Name == "postFacebookAppRequests"; });
  for (const SharedInboxItem& item : std::vector(Inbox().Mail)) EXPECT_TRUE(Take(item));
  EXPECT_EQ(PlayerRecord().currentLives, 3);
  EXPECT_TRUE(Inbox().Mail.empty());
  EXPECT_EQ(*answers, 1);
}

TEST_F(SocialManagerTest, AnOlderListBringsNoClaimedLifeBack) {
  Connect();
  AddRequest(1, "A life");
  LeaveOneLife();
  Fetch();
  game.Step(5);
  AddRequest(1, "Another life");
  Backend().SetDelay(3);
  Social().GetFacebookData(false);
  Backend().SetDelay(0);
  EXPECT_TRUE(Take(Inbox().Mail.at(0)));
  game.StepSeconds(4);
  ASSERT_EQ(Social().Requests.size(), 1u);
  EXPECT_EQ(Social().Requests.begin()->second.Message, "Another life");
}

TEST_F(SocialManagerTest, ALifeIsTakenOnceThoughTheAnswerWasLost) {
  Connect();
  AddRequest(1, "A life");
  LeaveOneLife();
  auto livesAfterFetch = [&] {
    Fetch();
    game.Step(5);
    return PlayerRecord().currentLives;
  };
  livesAfterFetch();
  Backend().Functions().Refuse("claimFacebookRequests", StatusCode::Unavailable, 1);
  EXPECT_FALSE(Take(Inbox().Mail.at(0)));
  EXPECT_EQ(livesAfterFetch(), 1);
  LoseNextAnswer("claimFacebookRequests");
  EXPECT_FALSE(Take(Inbox().Mail.at(0)));
  EXPECT_EQ(PlayerRecord().currentLives, 1);
  EXPECT_EQ(livesAfterFetch(), 2);
  EXPECT_EQ(livesAfterFetch(), 2);
  EXPECT_TRUE(Social().Requests.empty());
}

TEST_F(SocialManagerTest, ALifeClaimedAgainIsAnsweredThoughANewerListComesFirst) {
  Connect();
  AddRequest(1, "A life");
  LeaveOneLife();
  Fetch();
  game.Step(5);
  LoseNextAnswer("claimFacebookRequests");
  EXPECT_FALSE(Take(Inbox().Mail.at(0)));
  auto answers = std::make_shared<int>();  // the game calls until its end
  Backend().Functions().Called.Add([answers](const FunctionCall& call) {
    *answers += call.Name == "postFacebookAppRequests";
    Backend().SetDelay(call.Name == "claimFacebookRequests" ? 3 : 0);
  });
  for (int list = 0; list < 2; ++list) {
    Fetch();
    game.StepSeconds(1);
    EXPECT_TRUE(Inbox().Mail.empty());
  }
  game.StepSeconds(5);
  EXPECT_EQ(PlayerRecord().currentLives, 2);
  EXPECT_EQ(*answers, 1);
}

TEST_F(SocialManagerTest, ALifeThatAnotherDeviceHasTakenMeanwhileIsGone) {
  Connect();
  AddRequest(1, "A life");
  LeaveOneLife();
  Fetch();
  game.Step(5);
  Backend().Functions().Refuse("claimFacebookRequests", StatusCode::Unavailable, 1);
  EXPECT_FALSE(Take(Inbox().Mail.at(0)));
  Backend().Tables().Run("DELETE FROM app_requests");
  Fetch();
  game.Step(5);
  EXPECT_EQ(PlayerRecord().currentLives, 1);
  EXPECT_TRUE(Inbox().Mail.empty());
}

}  // namespace
