#include "Backend/Domains/Teams/TeamInvites.h"

#include "Backend/Domains/Players.h"
#include "Backend/Domains/Teams/TeamMembership.h"
#include "Backend/Domains/Teams/TeamReplies.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Server/Arguments.h"
#include "Backend/SignIn/Accounts.h"

namespace TeamInvites {
namespace {

/// A member's code stays the same.
Value Create(const Request& request) {
  constexpr std::size_t CodeLength = 12;
  Team team = TeamTables::OfCaller(request);
  if (Arguments(request).Text("teamId") != team.id ||
      (team.isPrivate && team.LeaderId() != request.userId))
    throw Refusal{StatusCode::PermissionDenied};
  Value code = request.tables.First("SELECT code FROM team_invites WHERE team = ? AND user = ?",
                                    {team.id, request.userId});
  if (code.IsNone()) {
    code = RandomId(CodeLength);
    request.tables.Run("INSERT INTO team_invites VALUES (?, ?, ?, ?)",
                       {code, team.id, request.userId, request.now});
  }
  return ValueMap{{"inviteCode", code}};
}

/// The game itself tells the player if the team is full or asks for a higher level.
Value GetData(const Request& request) {
  std::string code = Arguments(request).Text("inviteCode");
  auto invites =
      request.tables.Run("SELECT team, user, time FROM team_invites WHERE code = ?", {code});
  if (invites.empty()) throw Refusal::WithCode("invite_not_found");
  Team team = *TeamTables::Find(request, invites[0][0].ToText());
  TeamMembership::CheckWelcome(request, team, code);
  std::string inviter = invites[0][1].ToText();
  const Value record = Players::RecordOf(request, inviter);
  return ValueMap{
      {"timestamp", invites[0][2]},
      {"sender", ValueMap{{"id", inviter}, {"playerName", record["playerName"].ToText()}}},
      {"team", TeamReplies::TeamInfo(request, team)}};
}

}  // namespace

std::map<std::string, Domain::Function> Functions() {
  return {{"teamCreateInvite", Create}, {"teamGetInviteData", GetData}};
}

std::string SenderOf(const Request& request, const std::string& teamId, const std::string& code) {
  return request.tables
      .First("SELECT user FROM team_invites WHERE code = ? AND team = ?", {code, teamId})
      .ToText();
}

}  // namespace TeamInvites
