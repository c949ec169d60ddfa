#include "Backend/Domains/Teams/Teams.h"

#include "Backend/Domains/Teams/Neighbours/TeamDeeds.h"
#include "Backend/Domains/Teams/Neighbours/Teammates.h"
#include "Backend/Domains/Teams/TeamChat.h"
#include "Backend/Domains/Teams/TeamInvites.h"
#include "Backend/Domains/Teams/TeamLeading.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamLives.h"
#include "Backend/Domains/Teams/TeamMembership.h"
#include "Backend/Domains/Teams/TeamPasses.h"
#include "Backend/Domains/Teams/TeamReplies.h"
#include "Backend/Domains/Teams/TeamSearch.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace Teams {
namespace {

void AddToStartupRecord(const Request& request, Value& record) {
  record["team"] = TeamReplies::OwnTeam(request);
  Value::List applications;
  for (const std::string& teamId : TeamTables::Applications(request, request.userId))
    applications.push_back(teamId);
  record["pendingTeamRequests"] = std::move(applications);
}

/// A player who has got this far has been in a team for some days.
void SetUp(const Request& request) {
  constexpr std::int64_t Days = TimeSpan::Days(3).milliseconds;
  if (request.data["record"]["maxLevelId"].ToInt() <=
      TeamLimits::Read(request.tables).UnlockLevelId)
    return;
  const Request then{request.cloud, request.tables, request.userId, request.now - Days,
                     ValueMap{{"userLanguage", "en"}}};
  if (auto team = TeamSearch::FindOpen(then)) TeamMembership::Join(then, *team);
}

void OnRun(const Request& request, const CalendarRun& run) {
  Teammates::OnRun(request, run);
  TeamPasses::MoveEnd(request, run);
}

/// Blocks stay, because the new account has the same id.
void Forget(const Request& request) {
  if (auto team = TeamTables::OfMember(request, request.userId)) {
    TeamMembership::Leave(request, request.userId, "PLAYER_LEFT");
    TeamDeeds::DropMessages(request, team->id);  // some greet or thank the caller by name
  }
  TeamChat::Forget(request);
  for (const char* sql :
       {"DELETE FROM team_applications WHERE user = ?", "DELETE FROM team_invites WHERE user = ?",
        "DELETE FROM team_reports WHERE user = ?", "DELETE FROM team_passes WHERE user = ?",
        "DELETE FROM team_life_requests WHERE user = ?", "DELETE FROM team_changes WHERE user = ?",
        "DELETE FROM team_lives WHERE user = ?",
        "DELETE FROM team_deeds WHERE json_extract(data, '$.targetUserId') = ?",
        // Others' requests still count the lives that they have got.
        "UPDATE team_lives SET giver = hex(randomblob(8)) WHERE giver = ?"})
    request.tables.Run(sql, {request.userId});
}

}  // namespace

Domain Describe() {
  std::map<std::string, Domain::Function> functions;
  for (auto part : {TeamSearch::Functions, TeamMembership::Functions, TeamLeading::Functions,
                    TeamInvites::Functions, TeamChat::Functions, TeamLives::Functions})
    functions.merge(part());
  return {
      .name = "teams",
      .tables = TeamTables::Steps(),
      .functions = std::move(functions),
      .catchUp = Teammates::CatchUp,
      .onRun = OnRun,
      .onSync = TeamPasses::OnSync,
      .addToStartupRecord = AddToStartupRecord,
      .setUp = SetUp,
      .forget = Forget,
      .forgetLogin = TeamChat::ForgetLogin,
  };
}

}  // namespace Teams
