#include "Backend/Domains/Friends/Friends.h"

#include "Backend/Domains/Mail.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Social/Mail/InGameMessage.h"
#include "Tests/Backend/TestServer.h"

namespace {

constexpr int SendLife = 1, ReplySendLife = 2, TeamLife = 9;

class FriendsTest : public ServerTest {
 protected:
  Value MailOf(const std::string& user) { return CallAs(user, "LIST_MESSAGES").Data["messages"]; }
  /// Also counts mail that is not listed yet.
  std::size_t CountWaiting(const std::string& user) {
    return backend->Tables().Run("SELECT id FROM mail WHERE user = ?", {user}).size();
  }
  StatusCode SendTo(const std::string& from, const Value& to, const Value& type = SendLife) {
    return CallAs(from, "SEND_FRIEND_MSG",
                  {{"RECIPIENT_ID", to},
                   {"TITLE", "A life"},
                   {"SUB_TITLE", "For you"},
                   {"MESSAGE_TYPE", type},
                   {"DATA", R"({"Lives":99,"RewardMap":"{\"HARD_CURRENCY\":9999}"})"}})
        .Status;
  }
  Value Claim(const std::string& user) {
    Value::List ids;
    const Value mails = MailOf(user);
    for (const Value& mail : mails.Items()) ids.push_back(mail["Id"]);
    return CallAs(user, "claimMessages", {{"messageIds", WriteJson(ids)}}).Data["successIds"];
  }
  void ReachLevel(const std::string& user, int level) {
    SyncAs(user, ValueMap{{"maxLevelId", level}});
  }
  Value FriendsOf(const std::string& user) { return CallAs(user, "LIST_FRIENDS").Data["friends"]; }
  static void Wait(std::int64_t milliseconds) { Clock::SetUtc(Clock::Utc() + milliseconds); }

  std::string ada = backend->Users().Create(), bob = backend->Users().Create(),
              eve = backend->Users().Create();
};

TEST_F(FriendsTest, AnInvitationMakesTwoPlayersFriendsOfEachOtherOnce) {
  for (const Value& inviter : {Value(ada), Value(ada), Value(bob), Value("nobody"), Value(),
                               Value(7), Value("neighbour-78000"), Value("' OR 1=1 --")}) {
    FunctionReply reply = CallAs(bob, "REGISTER_FRIEND_INSTALL", {{"REF_ID", inviter}});
    EXPECT_EQ(reply.Status, StatusCode::Ok);
    EXPECT_EQ(reply.Data["friends"].Entries().Size(), 1u);
  }
  EXPECT_TRUE(FriendsOf(ada).Entries().Find(bob));
  EXPECT_TRUE(FriendsOf(eve).Entries().IsEmpty());
}

TEST_F(FriendsTest, ALifeGoesToAFriendOnceADayAndIsAnsweredOnce) {
  EXPECT_EQ(SendTo(ada, bob), StatusCode::PermissionDenied);
  CallAs(bob, "REGISTER_FRIEND_INSTALL", {{"REF_ID", ada}});
  EXPECT_EQ(SendTo(bob, ada, ReplySendLife), StatusCode::FailedPrecondition);
  EXPECT_EQ(SendTo(ada, bob), StatusCode::Ok);
  Wait(DayMs - 1);
  EXPECT_EQ(SendTo(ada, bob), StatusCode::AlreadyExists);
  Wait(1);
  EXPECT_EQ(SendTo(ada, bob), StatusCode::Ok);

  const Value mails = MailOf(bob);
  ASSERT_EQ(mails.Items().size(), 2u);
  EXPECT_EQ(mails[0]["From"], ada);
  EXPECT_EQ(mails[0]["Payload"], (ValueMap{{"Lives", 1}}));  // not what the sender wrote
  EXPECT_EQ(Claim(bob).Items().size(), 2u);
  for (StatusCode status : {StatusCode::Ok, StatusCode::Ok, StatusCode::FailedPrecondition})
    EXPECT_EQ(SendTo(bob, ada, ReplySendLife), status);
  EXPECT_EQ(Claim(ada).Items().size(), 2u);
  EXPECT_EQ(SendTo(ada, bob, ReplySendLife),
            StatusCode::FailedPrecondition);  // no answer to an answer
}

TEST_F(FriendsTest, DizSendsThePlayerALifeOnceADay) {
  EXPECT_EQ(SendTo(ada, ada, ReplySendLife), StatusCode::Ok);
  EXPECT_EQ(SendTo(ada, ada, ReplySendLife), StatusCode::AlreadyExists);
  EXPECT_EQ(SendTo(ada, ada, SendLife), StatusCode::PermissionDenied);
  Wait(DayMs);
  EXPECT_EQ(SendTo(ada, ada, ReplySendLife), StatusCode::Ok);
  EXPECT_EQ(MailOf(ada).Items().size(), 2u);
  for (int day = 0; day < 100; ++day) {
    Wait(DayMs);
    EXPECT_EQ(SendTo(ada, ada, ReplySendLife), StatusCode::Ok);
  }
  EXPECT_EQ(CountWaiting(ada), 8u);
}

TEST_F(FriendsTest, HoweverManyLivesWaitTheyDoNotBuryOtherMail) {
  auto post = [&](int type) {
    backend->Cloud().Do(ada, [&](const Request& request) {
      Mail::Send(request, ada, {.Type = static_cast<InGameMessageType>(type)});
    });
  };
  for (int i = 0; i < 10; ++i) {
    post(SendLife);
    post(ReplySendLife);
  }
  post(TeamLife);
  post(static_cast<int>(InGameMessageType::EventReward));
  EXPECT_EQ(MailOf(ada).Items().size(), 8u + 2);
  for (std::size_t taken : {8 + 2, 8, 4, 0}) EXPECT_EQ(Claim(ada).Items().size(), taken);
}

TEST_F(FriendsTest, PlayersCanSendNothingElse) {
  CallAs(bob, "REGISTER_FRIEND_INSTALL", {{"REF_ID", ada}});
  for (const Value& type : {Value(0), Value(TeamLife), Value(12), Value(-1), Value(), Value("x"),
                            Value(1e300), Value(Value::List{1})}) {
    EXPECT_NE(SendTo(ada, bob, type), StatusCode::Ok) << WriteJson(type);
  }
  EXPECT_EQ(CallAs(ada, "SEND_FRIEND_MSG",
                   {{"RECIPIENT_ID", bob},
                    {"MESSAGE_TYPE", SendLife},
                    {"SUB_TITLE", std::string(100'000, 'x')}})
                .Status,
            StatusCode::InvalidArgument);
  EXPECT_TRUE(MailOf(bob).Items().empty());
  EXPECT_EQ(SendTo(ada, bob), StatusCode::Ok);  // refused calls do not count
}

TEST_F(FriendsTest, MailIsTakenOnceAndOnlyByWhomItIsFor) {
  backend->Cloud().Do(ada, [&](const Request& request) { Mail::Send(request, ada, {}); });
  Value id = MailOf(ada)[0]["Id"];
  auto claim = [&](const std::string& user, const Value& ids) {
    return CallAs(user, "claimMessages", {{"messageIds", ids}}).Data["successIds"].Items().size();
  };
  std::string ids = WriteJson(Value::List{id, "999", Value::List{id}, nullptr, id});
  EXPECT_EQ(claim(bob, ids), 0u);
  for (const Value& rude : {Value(), Value("["), Value(5), Value("{}"), Value("null")})
    EXPECT_EQ(claim(ada, rude), 0u);
  EXPECT_EQ(claim(ada, ids), 1u);
  EXPECT_EQ(claim(ada, ids), 0u);
}

TEST_F(FriendsTest, AClaimThatArrivesTwiceBringsItsDeviceTheMailAgain) {
  for (int week = 0; week < 2; ++week) {
    backend->Cloud().Do(ada, [&](const Request& request) { Mail::Send(request, ada, {}); });
    std::string ids = WriteJson(Value::List{MailOf(ada)[0]["Id"]});
    for (auto [device, mails] : {std::pair("phone", 1u), {"phone", 1u}, {"tablet", 0u}}) {
      FunctionReply reply =
          CallAs(ada, "claimMessages", {{"messageIds", ids}, {"deviceId", device}});
      EXPECT_EQ(reply.Data["successIds"].Items().size(), mails) << device;
    }
    EXPECT_EQ(backend->Tables().Run("SELECT id FROM claims").size(), 1u) << "older notes are gone";
    Clock::SetUtc(Clock::Utc() + 22 * DayMs);
  }
}

TEST_F(FriendsTest, ANewStartForgetsMailAndFriends) {
  CallAs(bob, "REGISTER_FRIEND_INSTALL", {{"REF_ID", ada}});
  SendTo(bob, ada);
  CallAs(ada, "RESET_PLAYER_DATA");
  EXPECT_TRUE(MailOf(ada).Items().empty());
  EXPECT_TRUE(FriendsOf(ada).Entries().IsEmpty());
  EXPECT_TRUE(FriendsOf(bob).Entries().IsEmpty());
}

// Neighbours.

TEST_F(FriendsTest, NeighboursBecomeFriendsOneByOneFromLevel15On) {
  backend->Cloud().Village().MoveIn();
  ReachLevel(ada, 14);
  Wait(20 * DayMs);
  EXPECT_TRUE(FriendsOf(ada).Entries().IsEmpty());
  ReachLevel(ada, 15);
  std::size_t known = FriendsOf(ada).Entries().Size();
  EXPECT_EQ(known, 1u);
  for (int day = 1; day <= 7; ++day) {
    Wait(DayMs);
    std::size_t now = FriendsOf(ada).Entries().Size();
    EXPECT_LE(now, known + 1);
    known = now;
  }
  EXPECT_EQ(known, 3u);
  Wait(300 * DayMs);
  const Value friends = FriendsOf(ada);
  EXPECT_EQ(friends.Entries().Size(), 6u);
  int golden = 0;
  for (const auto& [id, profile] : friends.Entries()) {
    EXPECT_FALSE(profile["PlayerName"].ToText().empty());
    const Value found = CallAs(ada, "findPlayerData", {{"filterBy", "id"}, {"value", id}}).Data;
    golden += found["PremiumBakingPassExpirationTimeMs"].ToLong() > Clock::Utc();
  }
  EXPECT_GE(golden, 1);
  EXPECT_LE(golden, 4);
}

TEST_F(FriendsTest, NeighboursAnswerWithinHoursAndSendAFewOfTheirOwn) {
  backend->Cloud().Village().MoveIn();
  ReachLevel(ada, 60);
  std::string neighbour = FriendsOf(ada).Entries().begin()->first;
  EXPECT_EQ(SendTo(ada, neighbour), StatusCode::Ok);
  auto answers = [&] {
    int count = 0;
    const Value mails = MailOf(ada);
    for (const Value& mail : mails.Items())
      count += mail["From"] == neighbour && mail["Type"] == ReplySendLife;
    return count;
  };
  Wait(10 * 60'000);
  EXPECT_EQ(answers(), 0);
  for (int visit = 0; visit < 2; ++visit) {
    Wait(5 * HourMs);
    EXPECT_EQ(answers(), 1);
  }

  std::size_t waiting = 0;
  for (int absence : {10, 10, 365}) {
    Wait(absence * DayMs);
    CallAs(ada, "LIST_MESSAGES");
    waiting = CountWaiting(ada);
    EXPECT_LE(waiting, 8u + 2);  // the makers send some too
  }
  EXPECT_GE(waiting, 8u);
}

}  // namespace
