#include "Engine/Core/Format.h"
#include "Tests/Scripts/Teams/TeamTest.h"

namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::StartsWith;

class TeamAnalyticsTest : public TeamTest {
 protected:
  /// The last event of that name that the service got.
  static std::string Sent(const std::string& name) {
    std::string last;
    for (const auto& event : Backend().Analytics().Events()) {
      if (event.Name == name) last = WriteJson(event.Parameters);
    }
    return last;
  }
};

TEST_F(TeamAnalyticsTest, EveryRecordBeginsWithTheTeamAndHowThePlayerStandsInIt) {
  ASSERT_TRUE(Found());
  std::string team = Format(R"({"team_id":"{0}","player_score":0,"player_helps":0,)"
                            R"("player_trophies":0,"team_member_count":1,)",
                            Teams().TeamId());
  std::string settings =
      R"("team_language":"en","team_syombol_id":"TEAM_BADGE_1","team_requires_join_approval":"True","team_min_level":50)";
  EXPECT_THAT(
      Sent("team_leader_event"),
      AllOf(StartsWith(team), HasSubstr(R"("event_type":"team_leader_created",)" + settings)));
  TeamMemberProfile& player = Teams().TeamData()->Members[UserId()];
  player.EventScore = 30;
  player.LivesSentCount = 2;
  player.PlayerEventScore = 5;
  ASSERT_TRUE(Await([](auto done) { Teams().LeaveTeam(done); }));
  EXPECT_THAT(Sent("team_leave"),
              AllOf(HasSubstr(R"("player_score":30,"player_helps":2,"player_trophies":5,)"),
                    HasSubstr(settings + R"(,"is_team_leader":"True",)")));
}

TEST_F(TeamAnalyticsTest, ToJoinATeamTellsTruthValuesAsNumbers) {
  JoinMiasTeam();
  EXPECT_THAT(Sent("team_join"),
              HasSubstr(R"("team_member_count":2,"event_type":"joined_open_team",)"
                        R"("team_language":"en","team_syombol_id":"TEAM_BADGE_3",)"
                        R"("team_requires_join_approval":0,"team_min_level":50,)"
                        R"("joined_through_invite":0,"forced_join":0)"));
}

}  // namespace
