#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Time/Dates.h"
#include "Tests/Backend/TestServer.h"
#include "Tools/look/CalendarCut.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char *Done = "ok", *Event = "TeamEvent_2027-01-04";

/// Lena leads a team with Cole, Mia and the beginner Ben. The weekly event began an hour ago, and
/// ends on Sunday at nine.
class TeamEventsTest : public ServerTest {
 protected:
  TeamEventsTest() {
    Go("2027-01-04T10:00");
    for (const char* user : {"Lena", "Cole", "Mia", "Sol"}) SignUp(user, 60);
    SignUp("Ben", 47);
    team = Found("Lena", "Rye Smiles");
    for (const char* user : {"Cole", "Mia", "Ben"})
      CallAs(user, "teamJoinRequest", {{"teamId", team}});
  }

  static void Go(const char* date) { Clock::SetUtc(Dates::Parse(date).value()); }
  static void Wait(std::int64_t milliseconds) { Clock::SetUtc(Clock::Utc() + milliseconds); }
  void SignUp(const std::string& user, int level) {
    backend->Users().LogIn(user);
    Value record = ValueMap{{"playerName", user}, {"maxLevelId", level}};
    SyncAs(user, record);
  }
  std::string Found(const std::string& user, const char* name) {
    return CallAs(user, "teamCreate",
                  {{"name", name},
                   {"symbolId", "TEAM_BADGE_3"},
                   {"language", "en"},
                   {"requiresJoinApproval", false},
                   {"minLevel", 0}})
        .Data["teamId"]
        .ToText();
  }
  Value Record(const std::string& user) { return CallAs(user, "teamEventGetData").Data; }

  static std::string Outcome(const FunctionReply& reply) {
    if (reply.Status != StatusCode::Ok) return ToText(reply.Status);
    return reply.Data["errorCode"].ToText(Done);
  }
  std::string Claim(const std::string& user, int task, bool isPaid = false) {
    return Outcome(CallAs(user, "teamEventClaimTask",
                          {{"eventId", Event}, {"taskIndex", task}, {"extraCostPaid", isPaid}}));
  }
  std::string TurnIn(const std::string& user, int task, int count = 1000) {
    ValueMap progress;
    const Value record = Record(user);
    for (const auto& [key, needed] : record["tasks"][task]["Objectives"].Entries())
      progress[key] = std::min(count, needed.ToInt());
    return Outcome(CallAs(
        user, "teamEventUpdateTaskProgress",
        {{"eventId", Event}, {"taskIndex", task}, {"currentProgress", WriteJson(progress)}}));
  }
  void Fill(const std::string& user, int task, bool isPaid = false) {
    ASSERT_EQ(Claim(user, task, isPaid) + TurnIn(user, task), "okok") << user << task;
  }
  int PointsOf(const std::string& user) {
    return CallAs(user, "teamGetData").Data["members"][user]["eventScore"].ToInt();
  }
  Value::List RewardsOf(const std::string& user) {
    return MailOf(user, InGameMessageType::TeamEventReward);
  }
  std::vector<std::string> Lines(const std::string& user) {
    std::vector<std::string> lines;
    for (const Value& message : CallAs(user, "teamGetMessages").Data["chatMessages"].Items())
      lines.push_back(message["type"].ToText());
    return lines;
  }

  std::string team;
};

TEST_F(TeamEventsTest, TellWhatIsOnAndWhatComesNext) {
  Value record = Record("Cole");
  EXPECT_EQ(record["id"], Event);
  const Value written = Shipped::Read("Data", "TeamEvent")["prizes"]["Tasks"];
  EXPECT_EQ(record["tasks"].Items().size(), written.Items().size());
  EXPECT_THAT(record["enrolledUsers"].Items(), ElementsAre("Lena", "Cole", "Mia", "Ben"));
  EXPECT_EQ(record["leaderboard"][0]["name"], "Rye Smiles");
  EXPECT_EQ(record["nextEventStartTime"], Dates::Parse("2027-01-11T09:00").value());
  EXPECT_EQ(CallAs("Cole", "turboStart").Data["teamEventConfig"], record);
  Go("2027-01-11T08:59");  // between two events
  EXPECT_EQ(Record("Cole")["id"], Event);
  EXPECT_EQ(Record("Cole")["nextEventEndTime"], Dates::Parse("2027-01-17T09:00").value());
  EXPECT_TRUE(Record("Sol")["id"].IsNone());
  EXPECT_FALSE(Record("Sol")["nextEventStartTime"].IsNone());
  EXPECT_EQ(Record("Sol")["nextEventUnlockLevelId"], record["UnlockLevelId"]);
}

TEST_F(TeamEventsTest, GiveAnOrderToOneMemberAtATime) {
  EXPECT_EQ(Claim("Sol", 0), "user_no_team");
  EXPECT_EQ(Claim("Ben", 0), "FailedPrecondition");  // below the event's level
  EXPECT_EQ(Claim("Mia", 0), Done);
  EXPECT_EQ(Claim("Mia", 0), Done);  // the reply was lost
  EXPECT_EQ(Claim("Mia", 1), "FailedPrecondition");
  EXPECT_EQ(Claim("Cole", 0), "already_claimed");
  EXPECT_EQ(Claim("Cole", 40), "InvalidArgument");
  const Value held = Record("Cole")["tasks"][0];
  EXPECT_EQ(held["ClaimedByUserId"], "Mia");
  EXPECT_EQ(held["CurrentProgress"], (ValueMap{{"LEVEL_WIN", 0}}));
  for (int i = 0; i < 2; ++i)
    EXPECT_EQ(Outcome(CallAs("Mia", "teamEventAbandonTask", {{"eventId", Event}})), Done);
  EXPECT_EQ(Claim("Cole", 0), Done);
  CallAs("Cole", "teamLeave");
  EXPECT_EQ(Claim("Mia", 0), Done);
}

TEST_F(TeamEventsTest, OpenATimedOrderAgainWhenItsTimeIsUp) {
  constexpr int Croissants = 32;  // has two hours
  Claim("Mia", Croissants);
  EXPECT_EQ(Record("Mia")["tasks"][Croissants]["ExpirationTimeMillis"], Clock::Utc() + 2 * HourMs);
  Wait(2 * HourMs);
  EXPECT_EQ(TurnIn("Mia", Croissants), "task_expired");
  EXPECT_TRUE(Record("Mia")["tasks"][Croissants]["ExpirationTimeMillis"].IsNone());
  Fill("Cole", Croissants);
  EXPECT_EQ(PointsOf("Cole"), 120);  // timed orders count double
  Claim("Cole", Croissants);
  Wait(2 * HourMs);
  EXPECT_EQ(TurnIn("Cole", Croissants), "task_expired") << "as if Cole had turned it in just now";
}

TEST_F(TeamEventsTest, CountAFilledOrderOnce) {
  EXPECT_EQ(TurnIn("Mia", 0), "task_expired");
  Claim("Mia", 0);
  EXPECT_EQ(TurnIn("Mia", 0, 2), "InvalidArgument");  // it takes three levels
  for (int i = 0; i < 2; ++i) EXPECT_EQ(TurnIn("Mia", 0), Done);
  EXPECT_EQ(PointsOf("Mia"), 60);
  const Value record = Record("Cole");
  EXPECT_EQ(record["completedTasks"].Items().size(), 1u);
  EXPECT_EQ(record["leaderboard"][0]["score"], 60);
  EXPECT_EQ(record["currentGlobalEventScore"], 60);
  const Value chat = CallAs("Cole", "teamGetMessages").Data["chatMessages"];
  EXPECT_EQ(chat.Items().back()["payload"], (ValueMap{{"taskIndex", 0},
                                                      {"eventId", Event},
                                                      {"icon", "Icn_Order_Pie"},
                                                      {"points", 60},
                                                      {"maxTasksPerUser", 6},
                                                      {"completedTasks", 1}}));
}

TEST_F(TeamEventsTest, LetAMemberFillSixOrdersAndBuyFourMore) {
  for (int task = 0; task < 6; ++task) Fill("Mia", task);
  EXPECT_EQ(Claim("Mia", 6), "FailedPrecondition");
  for (int task = 6; task < 10; ++task) Fill("Mia", task, true);
  EXPECT_EQ(Claim("Mia", 10, true), "FailedPrecondition");
}

TEST_F(TeamEventsTest, TakeAMembersPointsWithThemAndLetThemNotPlayTwice) {
  Fill("Mia", 0);
  Fill("Cole", 1);
  CallAs("Mia", "teamLeave");
  EXPECT_EQ(Record("Cole")["leaderboard"][0]["score"], 60);
  EXPECT_EQ(Record("Cole")["currentGlobalEventScore"], 120);
  Found("Mia", "Oat Cakes");
  EXPECT_THAT(Record("Mia")["enrolledUsers"].Items(), IsEmpty());
  EXPECT_EQ(Claim("Mia", 0), "FailedPrecondition");
}

TEST_F(TeamEventsTest, RewardEachFlagOnce) {
  for (int task = 0; task < 6; ++task) Fill("Mia", task);
  Value::List mail = RewardsOf("Cole");
  ASSERT_EQ(mail.size(), 1u);
  EXPECT_EQ(mail[0]["Payload"],
            (ValueMap{{"EventId", Event}, {"BundleId", "TEAM_FLAG_1"}, {"ThresholdReward", 0}}));
  EXPECT_THAT(RewardsOf("Ben"), IsEmpty());
  CallAs("Mia", "teamLeave");  // the team now has fewer points than the flag needs
  for (int task = 0; task < 6; ++task) Fill("Cole", task);
  EXPECT_EQ(RewardsOf("Cole").size(), 1u);
}

TEST_F(TeamEventsTest, SettleTenMinutesAfterTheEndAndGoOn) {
  Found("Sol", "Oat Cakes");
  Fill("Mia", 0);
  Go("2027-01-10T09:00");
  EXPECT_EQ(Claim("Cole", 1), "task_expired");
  EXPECT_THAT(RewardsOf("Cole"), IsEmpty());
  Wait(10 * MinuteMs);
  for (int i = 0; i < 2; ++i) {
    Value::List mail = RewardsOf("Cole");
    ASSERT_EQ(mail.size(), 1u);
    const Value payload = mail[0]["Payload"];
    EXPECT_EQ(payload["PreviousTier"], 0);
    EXPECT_EQ(payload["NewTier"], 1);
    EXPECT_EQ(payload["rankedWinner"], true);
    EXPECT_EQ(ParseJson(payload["RewardMap"].ToText())["HARD_CURRENCY"], 300);
  }
  const Value second = RewardsOf("Sol").at(0)["Payload"];  // second, but without points
  EXPECT_EQ(second["NewTier"], 0);
  EXPECT_EQ(second["RewardMap"], "{}");
  EXPECT_TRUE(second["rankedWinner"].IsNone());

  Go("2027-01-11T10:00");
  EXPECT_EQ(Record("Cole")["id"], "TeamEvent_2027-01-11");
  EXPECT_EQ(Record("Cole")["tier"], 1);
  EXPECT_EQ(PointsOf("Mia"), 0);
  EXPECT_THAT(Lines("Cole"), testing::IsSupersetOf({"EVENT_STARTED", "EVENT_ENDED"}));
}

TEST_F(TeamEventsTest, PayTheirPrizesWhenTheCalendarIsEditedMeanwhile) {
  struct Edit {
    const char *row, *change, *end;
    InGameMessageType reward = InGameMessageType::TeamEventReward;
  };
  for (Edit edit : {Edit{"TeamEvents", R"({"first": "2023-01-03T09:00"})", "2027-01-10T09:00"},
                    {"TeamEvents", "null", "2027-01-10T09:00"},
                    {"TeamEvents", R"({"length": "3d"})", "2027-01-07T09:00"},
                    {"TeamEvents", R"({"length": "6d12h"})", "2027-01-10T21:00"},
                    {"Championships", R"({"length": "9d"})", "2027-01-06T09:00",
                     InGameMessageType::GuildChampionshipReward}}) {
    SCOPED_TRACE(edit.change);
    ContentFiles::Remove("calendar");
    backend->Tables().Run("DELETE FROM begun_runs");
    backend->Tables().Run("UPDATE users SET last_seen = 0");
    Reopen();
    Go("2027-01-04T11:00");
    std::string user = std::string("Member ") + edit.change;
    SignUp(user, 60);
    Found(user, "Early Birds");
    Fill(user, 0);
    ChangeInCalendar(edit.row, edit.change);
    Reopen();
    std::int64_t paid = Dates::Parse(edit.end).value() + 10 * MinuteMs;
    Clock::SetUtc(paid - MinuteMs);
    EXPECT_THAT(MailOf(user, edit.reward), IsEmpty());
    Clock::SetUtc(paid);
    EXPECT_EQ(MailOf(user, edit.reward).size(), 1u);
    Wait(DayMs);
    EXPECT_EQ(MailOf(user, edit.reward).size(), 1u);
  }
}

/// Old templates had the orders in `config`.
TEST_F(TeamEventsTest, KeepAnOrderForWhoHoldsItWhateverBecomesOfTheList) {
  constexpr int Last = 39, InTheMiddle = 20;
  const Value written = Shipped::Read("Data", "TeamEvent");
  Value old = written;
  old["config"]["Tasks"] = written["prizes"]["Tasks"];
  old["prizes"].Entries().Remove("Tasks");
  auto use = [this](const Value& event) {
    ContentFiles::Add("orders", {{"Data/TeamEvent.json", WriteJson(event)}});
    Reopen();
  };
  for (const Value& begun : {old, written}) {
    backend->Tables().Run("DELETE FROM begun_runs");
    use(begun);
    ASSERT_EQ(Claim("Mia", Last), Done);
    Value edited = written;
    Value::List& orders = edited["prizes"]["Tasks"].Items();
    for (int takenOut : {InTheMiddle, Last - 1}) {
      orders.erase(orders.begin() + takenOut);
      use(edited);
      const Value record = CallAs("Mia", "turboStart").Data["teamEventConfig"];
      EXPECT_EQ(record, Record("Mia"));
      EXPECT_EQ(record["tasks"][Last]["Name"], "Order_Last_Minute_Gateau");
      EXPECT_EQ(record["tasks"][Last]["ClaimedByUserId"], "Mia");
    }
    EXPECT_EQ(TurnIn("Mia", Last), Done);
  }
  EXPECT_EQ(PointsOf("Mia"), 2 * 96);
  Go("2027-01-11T10:00");
  EXPECT_EQ(CallAs("Mia", "turboStart").Data["teamEventConfig"]["tasks"].Items().size(), 38u);
}

/// Also if a player joins a team of neighbours in the group.
TEST_F(TeamEventsTest, RankTenTeamsTogetherAndNoMore) {
  backend->Cloud().Village().MoveIn();
  Go("2027-01-11T10:00");
  auto found = [this](int number) {
    const std::string user = Format("Founder {0}", number);
    SignUp(user, 60);
    Found(user, Format("Bakery {0}", number).c_str());
    return Record(user);
  };
  const Value first = found(1);
  std::string rival;
  for (const Value& row : first["leaderboard"].Items()) {
    const Value team = CallAs("Sol", "teamGetData", {{"teamId", row["userId"]}}).Data;
    bool isOpen = team["minLevel"].ToInt(100) <= 60 && !team["requiresJoinApproval"].ToBool() &&
                  !team["isFull"].ToBool();
    if (isOpen && row["userId"].ToText().starts_with("village")) rival = row["userId"].ToText();
  }
  for (int number = 2; number <= 10; ++number)
    ASSERT_EQ(found(number)["partitionId"], first["partitionId"]);
  ASSERT_EQ(Outcome(CallAs("Sol", "teamJoinRequest", {{"teamId", rival}})), Done);
  EXPECT_NE(Record("Sol")["partitionId"], first["partitionId"]);
  EXPECT_EQ(Record("Founder 1")["leaderboard"].Items().size(), 10u);
}

TEST_F(TeamEventsTest, RankAllTeamsInTheChampionship) {
  constexpr const char* Championship = "TeamChampionship_2026-12-28";
  Found("Sol", "Oat Cakes");
  Fill("Mia", 0);
  auto board = [&] {
    return CallAs("Sol", "GET_LEADERBOARD", {{"EVENT_ID", Championship}}).Data["leaderboard"];
  };
  EXPECT_EQ(board()[0]["score"], 60);
  for (int day = 10; day <= 24; day += 7) {
    Go(Format("2027-01-{0}T09:10", day).c_str());
    for (const char* user : {"Cole", "Mia", "Sol"}) CallAs(user, "GET_PLAYER_DATA");
  }
  const Value::List mail = MailOf("Cole", InGameMessageType::GuildChampionshipReward);
  ASSERT_EQ(mail.size(), 1u);
  const Value payload = mail[0]["Payload"];
  EXPECT_EQ(payload["Rank"], 1);
  EXPECT_EQ(payload["Score"], 60);
  EXPECT_EQ(payload["TeamId"], team);
  EXPECT_EQ(payload["BundleId"], "CHAMPIONSHIP_PRIZE_1");
  EXPECT_EQ(payload["TopEntries"][0]["name"], "Rye Smiles");
  EXPECT_THAT(Lines("Cole"), Contains("GLOBAL_LEADERBOARD_REWARD"));
  EXPECT_THAT(Lines("Sol"), testing::Not(Contains("GLOBAL_LEADERBOARD_REWARD")));
  EXPECT_EQ(CallAs("Cole", "teamGetData").Data["latestGlobalEventRank"], 1);
  EXPECT_EQ(board()[0]["teamData"]["latestGlobalEventRank"], 1);  // the board outlasts the event
}

TEST_F(TeamEventsTest, StillRewardWhoComesBackAfterAYear) {
  Fill("Mia", 0);
  Go("2028-01-04");
  EXPECT_EQ(CallAs("Mia", "turboStart").Data["team"], ValueMap());
  EXPECT_EQ(RewardsOf("Mia").size(), 1u);
  EXPECT_EQ(MailOf("Mia", InGameMessageType::GuildChampionshipReward).size(), 1u);
}

// With neighbours.

/// Each week, a new player joins a team of the lowest tier at the event's start.
TEST_F(TeamEventsTest, LetAPlayerLiftTheirTeamIntoThePrizes) {
  constexpr int PointsOfSixOrders = 480, Prizes = 3;
  backend->Cloud().Village().MoveIn();
  int rankSum = 0, won = 0, mostHeld = 0;
  for (const char* date : {"2027-01-11", "2027-01-18", "2027-01-25", "2027-02-01", "2027-02-08"}) {
    Go(Format("{0}T09:30", date).c_str());
    std::string user = Format("player of {0}", date), own;
    SignUp(user, 60);
    const Value found = CallAs(user, "teamSearch", {{"maxResultCount", 50}}).Data;
    for (const Value& each : found["teams"].Items()) {
      if (each["tier"] == 0 && !each["requiresJoinApproval"].ToBool() &&
          each["minLevel"].ToInt() >= 20)
        own = each["teamId"].ToText();
    }
    CallAs(user, "teamJoinRequest", {{"teamId", own}});
    for (int hour = 0; hour < 143; hour += 11) {
      Wait(11 * HourMs);
      int held = 0;
      for (const Value& task : Record(user)["tasks"].Items())
        held += !task["ClaimedByUserId"].IsNone();
      mostHeld = std::max(mostHeld, held);
    }
    const Value record = Record(user);
    EXPECT_EQ(record["partitionSize"], 10);
    int points = 0, better = 0;
    for (const Value& row : record["leaderboard"].Items()) {
      if (row["userId"] != own) continue;
      points = row["score"].ToInt();
      rankSum += row["rank"].ToInt();
    }
    for (const Value& row : record["leaderboard"].Items())
      better += row["userId"] != own && row["score"].ToInt() > points + PointsOfSixOrders;
    won += better < Prizes;
  }
  EXPECT_GE(won, 4);
  EXPECT_GT(rankSum, 5 * 3);  // the teams do not win without the player
  EXPECT_GE(mostHeld, 2);
  EXPECT_LE(mostHeld, 4);  // of the eight that are shown
}

}  // namespace
