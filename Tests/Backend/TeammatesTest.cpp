#include <set>

#include "Backend/Server/Shipped.h"
#include "Engine/Core/Format.h"
#include "Engine/Time/Dates.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::Contains;
using testing::Gt;
using testing::IsEmpty;

constexpr std::int64_t MinuteMs = 60 * 1000, HourMs = 60 * MinuteMs, DayMs = 24 * HourMs;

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
    CallAs("Ada", "dataSync", {{"PLAYER_DATA", WriteJson(record)}});
  }
  Value Call(const std::string& function, ValueMap data = {}) {
    return CallAs("Ada", function, std::move(data)).Data;
  }
  static void Wait(std::int64_t milliseconds) { Clock::SetUtc(Clock::Utc() + milliseconds); }
  /// What others have written since.
  std::vector<std::string> WrittenSince(std::int64_t time) {
    std::vector<std::string> texts;
    for (const Value& message :
         Call("teamGetMessages", {{"afterMillis", time}})["chatMessages"].Items()) {
      if (message["type"] == "USER_CHAT" && message["sender"]["userId"] != "Ada")
        texts.push_back(message["text"].ToText());
    }
    return texts;
  }
  std::vector<Value> AllTeams() {
    std::map<std::string, Value> teams;
    for (char letter = 'a'; letter <= 'z'; ++letter) {
      for (const Value& team :
           Call("teamSearch", {{"term", std::string(1, letter)}, {"maxResultCount", 50}})["teams"]
               .Items())
        teams[team["teamId"].ToText()] = team;
    }
    std::vector<Value> all;
    for (auto& [id, team] : teams) all.push_back(team);
    return all;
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
    int full = 0, small = 0, isPrivate = 0;
    std::map<int, int> byLevel;
    std::set<std::string> searchIds, members;
    std::vector<Value> teams = AllTeams();
    for (const Value& team : teams) {
      int count = team["memberCount"].ToInt();
      full += team["isFull"].ToBool();
      small += count < 10;
      isPrivate += team["requiresJoinApproval"].ToBool();
      ++byLevel[team["minLevel"].ToInt()];
      searchIds.insert(team["searchId"].ToText());
      for (const auto& [userId, profile] : team["members"].Entries()) {
        EXPECT_TRUE(members.insert(userId).second) << userId << " is in two teams";
        EXPECT_GE(profile["maxLevelId"].ToInt(), team["minLevel"].ToInt());
      }
      EXPECT_EQ(team["members"].Entries().Size(), static_cast<std::size_t>(count));
      EXPECT_TRUE(team["members"].Entries().Find(team["leaderUserId"].ToText()));
    }
    EXPECT_GT(teams.size(), 100u) << date;
    EXPECT_EQ(searchIds.size(), teams.size());
    EXPECT_THAT((std::vector{full, small, isPrivate}), testing::Each(Gt(4))) << date;
    EXPECT_THAT((std::vector{byLevel[0], byLevel[50], byLevel[100], byLevel[150]}),
                testing::Each(Gt(10)));
  }
}

/// Or a player who comes to lead one could not save his changes.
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

TEST_F(TeammatesTest, TakeANewcomerInAndGreetHimWithinAMinute) {
  const Value team = Call("teamAutoJoin", {{"userLanguage", "en"}});
  EXPECT_EQ(team["language"], "en");
  EXPECT_GT(team["memberCount"].ToInt(), 8);
  EXPECT_FALSE(WrittenSince(1).empty());  // before he came
  std::int64_t joined = Clock::Utc();
  Wait(MinuteMs);
  EXPECT_THAT(WrittenSince(joined), Contains(testing::HasSubstr("Ada")));

  std::int64_t asked = Clock::Utc();
  Call("teamSendMessage", {{"text", "How do you beat the honey?"}});
  Wait(MinuteMs);
  EXPECT_THAT(WrittenSince(asked), testing::Not(IsEmpty()));
}

TEST_F(TeammatesTest, FillARequestForLivesWithinTheHour) {
  Call("teamAutoJoin");
  Call("teamRequestLives");
  Wait(HourMs);
  EXPECT_EQ(Call("LIST_MESSAGES")["messages"].Items().size(), 5u);
  EXPECT_EQ(Call("teamGetMessages")["lifeRequests"]["Ada"]["received"].Entries().Size(), 5u);
}

/// In a week, looked at every few hours.
TEST_F(TeammatesTest, ChatAndAskForLivesAllDay) {
  Call("teamAutoJoin");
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

TEST_F(TeammatesTest, BuyThePassOnceOrTwiceInEachSeason) {
  Call("teamAutoJoin");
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
  Call("teamAutoJoin");
  auto count = [&] {
    return backend->Tables().First("SELECT COUNT(*) FROM team_messages").ToInt();
  };
  int before = count();
  Wait(365 * DayMs);
  EXPECT_EQ(Call("turboStart")["team"], ValueMap());
  EXPECT_EQ(count(), before + 1);  // "was away for too long"
}

}  // namespace
