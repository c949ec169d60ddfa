#include <set>

#include "Backend/Domains/TeamEvents/PlannedOrders.h"
#include "Backend/Domains/TeamEvents/TeamEventRun.h"
#include "Backend/Domains/Teams/Neighbours/TeamDeeds.h"
#include "Backend/Domains/Teams/Neighbours/VillageTeams.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Core/Format.h"
#include "Engine/Time/Dates.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::Contains;
using testing::Gt;
using testing::IsEmpty;

/// Ada has won 28 levels, and the neighbours have moved in.
class TeammatesTest : public ServerTest {
 protected:
  TeammatesTest() {
    Clock::SetUtc(Dates::Parse("2027-01-10T10:00").value());
    backend->Cloud().Village().MoveIn();
    backend->Users().LogIn("Ada");
    SetLevel(28);
  }

  void SetLevel(int level) {
    Value record = ValueMap{{"playerName", "Ada"}, {"maxLevelId", level}};
    SyncAs("Ada", record);
  }
  Value Call(const std::string& function, ValueMap data = {}) {
    return CallAs("Ada", function, std::move(data)).Data;
  }
  static void Wait(std::int64_t milliseconds) { Clock::SetUtc(Clock::Utc() + milliseconds); }
  /// Texts by others than Ada since `time`.
  std::vector<std::string> WrittenSince(std::int64_t time) {
    std::vector<std::string> texts;
    for (const Value& message :
         Call("teamGetMessages", {{"afterMillis", time}})["chatMessages"].Items()) {
      if (message["type"] == "USER_CHAT" && message["sender"]["userId"] != "Ada")
        texts.push_back(message["text"].ToText());
    }
    return texts;
  }
  Value FindTeam(bool isPrivate) {
    for (const Value& team : Call("teamSearch")["teams"].Items()) {
      if (team["requiresJoinApproval"].ToBool() == isPrivate) return team;
    }
    return {};
  }
};

TEST_F(TeammatesTest, HaveOverAHundredTeamsOfAllKindsOnAnyDate) {
  for (const char* date : {"2027-01-01", "2047-06-01"}) {
    Clock::SetUtc(Dates::Parse(date).value());
    std::map<std::string, int> kinds;
    std::set<std::string> searchIds, members;
    std::vector<Team> teams =
        VillageTeams::All({backend->Cloud(), backend->Tables(), "Ada", Clock::Utc(), {}});
    for (const Team& team : teams) {
      kinds["full"] += team.IsFull();
      kinds["small"] += team.members.size() < 10;
      kinds["private"] += team.isPrivate;
      ++kinds[Format("from level {0}", team.minLevel)];
      searchIds.insert(team.searchId);
      EXPECT_FALSE(team.LeaderId().empty());
      for (const TeamMember& member : team.members) {
        EXPECT_TRUE(members.insert(member.userId).second) << member.userId << " is in two teams";
        auto neighbour = backend->Cloud().Village().Find(member.userId, Clock::Utc());
        EXPECT_GE(neighbour->Level(Clock::Utc()), team.minLevel);
      }
    }
    EXPECT_GT(teams.size(), 100u) << date;
    EXPECT_EQ(searchIds.size(), teams.size());
    EXPECT_EQ(kinds.size(), 8u);  // levels 0, 20, 50, 100 and 150
    EXPECT_THAT(kinds, testing::Each(testing::Pair(testing::_, Gt(4)))) << date;
  }
}

/// Otherwise, a player who becomes a leader could not save changes.
TEST_F(TeammatesTest, NameTheirTeamsAsPlayersCan) {
  const Value rows = Shipped::Read("Data", "NeighbourTeams")["teams"];
  for (const Value& row : rows.Items()) {
    for (const char* text : {"name", "about"})
      EXPECT_THAT(InputValidationUtils::ValidateInpupt(row[text].ToText("none"), true),
                  InputValidationResult::Pass)
          << row[text].ToText();
    EXPECT_LE(row["name"].ToText().size(), 24u);
  }
}

TEST_F(TeammatesTest, TakeANewcomerInAndGreetThemWithinAMinute) {
  const Value team = Call("teamAutoJoin", {{"userLanguage", "en"}});
  EXPECT_EQ(team["language"], "en");
  EXPECT_GT(team["memberCount"].ToInt(), 8);
  EXPECT_FALSE(WrittenSince(1).empty());  // written before Ada joined
  std::int64_t joined = Clock::Utc();
  Wait(MinuteMs);
  EXPECT_THAT(WrittenSince(joined), Contains(testing::HasSubstr("Ada")));

  std::int64_t asked = Clock::Utc();
  Call("teamSendMessage", {{"text", "How do you beat the honey?"}});
  Wait(MinuteMs);
  EXPECT_THAT(WrittenSince(asked), testing::Not(IsEmpty()));
}

/// The chat already has messages, and a present to collect.
TEST_F(TeammatesTest, AreAlreadyThereForAMadeUpPlayerWhoIsSoFar) {
  auto setUp = [&](const char* user, int level) {
    const Value description = ValueMap{{"record", ValueMap{{"maxLevelId", level}}}};
    backend->Cloud().Tell(&Domain::setUp,
                          {backend->Cloud(), backend->Tables(), user, Clock::Utc(), description});
    return CallAs(user, "teamGetData").Data;
  };
  EXPECT_EQ(setUp("Bo", 28), ValueMap());
  const Value team = setUp("Ada", 89);
  std::int64_t joined = team["members"]["Ada"]["joinTime"].ToLong();
  EXPECT_EQ(joined, Clock::Utc() - 3 * DayMs);
  std::map<std::string, int> types;
  const Value chat = Call("teamGetMessages", {{"afterMillis", joined}});
  for (const Value& message : chat["chatMessages"].Items()) ++types[message["type"].ToText()];
  EXPECT_GT(types["USER_CHAT"], 12);
  EXPECT_GT(types["TASK_COMPLETED"], 0);
  EXPECT_GT(types["PLAYER_BOUGHT_BAKING_PASS"], 0);
}

TEST_F(TeammatesTest, FillARequestForLivesWithinTheHour) {
  Call("teamAutoJoin", {{"userLanguage", "en"}});
  Call("teamRequestLives");
  Wait(HourMs);
  EXPECT_EQ(MailOf("Ada", InGameMessageType::TeamLife).size(), 5u);
  EXPECT_EQ(Call("teamGetMessages")["lifeRequests"]["Ada"]["received"].Entries().Size(), 5u);
}

/// Ada looks in every three hours for a week.
TEST_F(TeammatesTest, ChatAndAskForLivesAllDay) {
  Call("teamAutoJoin", {{"userLanguage", "en"}});
  std::int64_t start = Clock::Utc();
  std::set<std::string> requests;
  for (int i = 0; i < 7 * 8; ++i) {
    Wait(3 * HourMs);
    for (const auto& [userId, request] : Call("teamGetMessages")["lifeRequests"].Entries())
      requests.insert(userId + request["timestampMillis"].ToText());
  }
  std::vector<std::string> texts = WrittenSince(start);
  EXPECT_NEAR(static_cast<double>(texts.size()) / 7, 12, 4);
  EXPECT_NEAR(static_cast<double>(requests.size()) / 7, 4, 2);
  EXPECT_GT(std::set(texts.begin(), texts.end()).size(), texts.size() * 2 / 3);
}

TEST_F(TeammatesTest, RepeatNoRemarkOnTheSameDayHoweverLongTheyHaveTalked) {
  Call("teamAutoJoin", {{"userLanguage", "en"}});
  const Value remarks = Shipped::Read("Data", "TeamChatter")["en"]["remarks"];
  std::set<std::string> all;
  for (const Value& remark : remarks.Items())
    all.insert((remark.IsText() ? remark : remark["say"]).ToText());
  for (int day = 0; day < 40; ++day) {
    std::int64_t before = Clock::Utc();
    Wait(DayMs);
    std::set<std::string> said;
    for (const std::string& text : WrittenSince(before))
      EXPECT_TRUE(!all.contains(text) || said.insert(text).second) << day << ": " << text;
  }
}

TEST_F(TeammatesTest, AnswerAnApplicationWithinMinutes) {
  const Value team = FindTeam(true);
  EXPECT_EQ(Call("teamJoinRequest", {{"teamId", team["teamId"]}}), ValueMap());
  Wait(5 * MinuteMs);
  EXPECT_EQ(Call("teamGetData")["name"], team["name"]);
}

TEST_F(TeammatesTest, ComeToANewTeamWithinMinutes) {
  for (bool isPrivate : {false, true}) {
    Call("teamCreate", {{"name", "Rye Smiles"},
                        {"symbolId", "TEAM_BADGE_3"},
                        {"language", "en"},
                        {"requiresJoinApproval", isPrivate},
                        {"minLevel", 50}});
    Wait(5 * MinuteMs);
    const Value team = Call("teamGetData");
    EXPECT_EQ(team["memberCount"].ToInt() > 1, !isPrivate);
    EXPECT_EQ(team["pendingMembers"].Entries().Size() > 0, isPrivate);
    Call("teamLeave");
  }
}

TEST_F(TeammatesTest, PlayForANewTeamAtOnceAndLeaveItToItsPlayers) {
  Clock::SetUtc(Dates::Parse("2027-01-12T10:00").value());  // in the middle of an event
  SetLevel(60);
  const Value team = Call("teamCreate", {{"name", "Rye Smiles"},
                                         {"symbolId", "TEAM_BADGE_3"},
                                         {"language", "en"},
                                         {"requiresJoinApproval", false},
                                         {"minLevel", 50}})["teamId"];
  Wait(4 * DayMs);
  EXPECT_GT(Call("teamGetData")["eventScore"].ToInt(), 0);

  backend->Users().LogIn("Mia");
  Value record = ValueMap{{"playerName", "Mia"}, {"maxLevelId", 60}};
  SyncAs("Mia", record);
  CallAs("Mia", "teamJoinRequest", {{"teamId", team}});
  Call("teamLeave");
  EXPECT_EQ(CallAs("Mia", "teamGetData").Data["leaderUserId"], "Mia");
}

/// As many orders as a team of that size takes, and each only once.
TEST_F(TeammatesTest, ShareANewTeamsOrdersAlsoWhenOneGoesAndOthersCome) {
  Clock::SetUtc(Dates::Parse("2027-01-12T10:00").value());
  SetLevel(60);
  const std::string team = Call("teamCreate", {{"name", "Rye Smiles"},
                                               {"symbolId", "TEAM_BADGE_3"},
                                               {"language", "en"},
                                               {"requiresJoinApproval", false},
                                               {"minLevel", 50}})["teamId"]
                               .ToText();
  Wait(HourMs);
  Call("teamGetData");
  const std::string busy =
      backend->Tables()
          .First("SELECT user FROM team_deeds WHERE function = 'teamEventClaimTask'")
          .ToText();
  ASSERT_NE(busy, "");
  Call("teamKick", {{"teamId", team}, {"targetUserId", busy}});
  Wait(DayMs);
  auto helpers = static_cast<double>(Call("teamGetData")["members"].Entries().Size() - 1);

  const Request request{backend->Cloud(), backend->Tables(), "Ada", Clock::Utc(), {}};
  std::vector<std::int64_t> wanted;
  for (const PlannedOrder& order :
       PlannedOrders::Of(*TeamEventRun::Running(request), team, 0, helpers / 20)) {
    if (order.claimed > Clock::Utc()) wanted.push_back(order.claimed);
  }
  EXPECT_THAT(wanted, testing::Not(IsEmpty()));
  EXPECT_THAT(TeamDeeds::TimesOf(request, team, "teamEventClaimTask"),
              testing::UnorderedElementsAreArray(wanted));
}

TEST_F(TeammatesTest, BuyThePassOnceOrTwiceInEachSeason) {
  Clock::SetUtc(Dates::Parse("2027-01-25T09:00").value());  // a season has just begun
  Call("teamAutoJoin", {{"userLanguage", "en"}});
  for (int season = 0; season < 3; ++season) {
    std::int64_t start = Clock::Utc();
    std::set<std::string> buyers;
    for (int day = 0; day < 27; day += 3) {
      Wait(3 * DayMs);
      for (const Value& message :
           Call("teamGetMessages", {{"afterMillis", start}})["chatMessages"].Items()) {
        if (message["type"] == "PLAYER_BOUGHT_BAKING_PASS")
          buyers.insert(message["sender"]["userId"].ToText());
      }
    }
    EXPECT_TRUE(buyers.size() == 1 || buyers.size() == 2) << buyers.size();
    Wait(DayMs);
  }
}

TEST_F(TeammatesTest, DoNothingForWhoHasBeenAwayForAYear) {
  Call("teamAutoJoin", {{"userLanguage", "en"}});
  auto count = [&] {
    return backend->Tables().First("SELECT COUNT(*) FROM team_messages").ToInt();
  };
  int before = count();
  Wait(365 * DayMs);
  EXPECT_EQ(Call("turboStart")["team"], ValueMap());
  EXPECT_EQ(count(), before + 2);  // the event has ended, and Ada was dropped
}

}  // namespace
