#include "Backend/Domains/Teams/TeamMembership.h"

#include "Backend/Domains/Mail.h"
#include "Backend/Domains/Players.h"
#include "Backend/Domains/TeamEvents/TeamEvents.h"
#include "Backend/Domains/Teams/Neighbours/Teammates.h"
#include "Backend/Domains/Teams/TeamChat.h"
#include "Backend/Domains/Teams/TeamInvites.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamLives.h"
#include "Backend/Domains/Teams/TeamReplies.h"
#include "Backend/Domains/Teams/TeamSearch.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbour.h"
#include "Backend/Server/Arguments.h"
#include "Engine/Text/Markup.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace TeamMembership {
namespace {

void RefuseIf(bool isTrue, const char* code) {
  if (isTrue) throw Refusal::WithCode(code);
}

void RefuseWhoHasTeam(const Request& request) {
  RefuseIf(TeamTables::OfMember(request, request.userId).has_value(), "user_has_team");
}

/// Stores a village team, which then begins to act.
void ComeNear(const Request& request, const Team& team) {
  if (!TeamTables::Find(request, team.id)) TeamTables::Insert(request, team);
  Teammates::WakeUp(request, team.id);
}

void Enter(const Request& request, const Team& team, const std::string& userId,
           const std::string& by = "") {
  TeamTables::RemoveApplications(request, userId);
  TeamTables::AddMember(request, team.id,
                        {.userId = userId, .joined = TeamTables::NextTime(request, team.id)});
  TeamChat::AddChange(request, team.id, "PLAYER_JOINED", userId, by);
  Teammates::OnJoined(request, team, userId);
}

Value AutoJoin(const Request& request) {
  RefuseWhoHasTeam(request);
  auto team = TeamSearch::FindOpen(request);
  RefuseIf(!team, "no_team_available");
  Join(request, *team);
  return TeamReplies::OwnTeam(request);
}

bool MustApply(const Team& team, const std::string& code) { return team.isPrivate && code.empty(); }

void CheckApplication(const Request& request, const Team& team) {
  RefuseIf(TeamTables::HasApplied(request, team.id, request.userId), "duplicate_request");
  RefuseIf(
      std::ssize(TeamTables::Applications(request, request.userId)) >= TeamLimits::OwnApplications,
      "user_max_pending");
  RefuseIf(std::ssize(TeamTables::Applicants(request, team.id)) >= TeamLimits::TeamApplications,
           "team_max_pending");
}

void Apply(const Request& request, const Team& team) {
  ComeNear(request, team);
  TeamTables::AddApplication(request, team.id);
  Teammates::OnApplied(request, team);
}

/// The order of the checks decides what the player is told.
void CheckJoining(const Request& request, const Team& team, const std::string& code) {
  CheckWelcome(request, team, code);
  int level = Players::RecordOf(request, request.userId)["maxLevelId"].ToInt();
  RefuseIf(level < team.minLevel, "user_too_low_level");
  RefuseIf(team.IsFull(), "team_full");
  if (MustApply(team, code)) CheckApplication(request, team);
}

/// Tells callers last that they are in another team: then nothing else is in their way, and they
/// may leave it.
Value JoinRequest(const Request& request) {
  const Arguments arguments(request);
  auto team = TeamSearch::Find(request, arguments.Text("teamId"));
  std::string code = arguments.TextIfAny("inviteCode").value_or("");
  RefuseIf(!team, "team_not_found");
  if (team->Has(request.userId)) return TeamReplies::OwnTeam(request);  // arrived twice
  CheckJoining(request, *team, code);
  if (TeamTables::OfMember(request, request.userId)) {
    if (!MustApply(*team, code)) TeamTables::NoteChange(request);
    return Refusal::WithCode("user_has_team").reply;
  }
  if (MustApply(*team, code)) {
    Apply(request, *team);
    return ValueMap();
  }
  Join(request, *team, TeamInvites::SenderOf(request, team->id, code));
  return TeamReplies::OwnTeam(request);
}

Value JoinResponse(const Request& request) {
  const Arguments arguments(request);
  Team team = TeamTables::OfCaller(request);
  std::string applicant = arguments.Text("targetUserId");
  bool isAccepted = arguments.Flag("acceptJoinRequest");
  if (arguments.Text("teamId") != team.id || team.Find(request.userId)->rank == TeamRank::Member)
    throw Refusal{StatusCode::PermissionDenied};
  if (isAccepted && team.Has(applicant)) return TeamReplies::OwnTeam(request);  // by another leader
  RefuseIf(isAccepted && TeamTables::OfMember(request, applicant), "user_has_other_team");
  if (!TeamTables::HasApplied(request, team.id, applicant)) throw Refusal{StatusCode::NotFound};
  RefuseIf(isAccepted && team.IsFull(), "team_full");
  if (isAccepted)
    Enter(request, team, applicant);
  else
    TeamTables::RemoveApplication(request, team.id, applicant);
  return TeamReplies::OwnTeam(request);
}

/// Callers who have just asked to join another team join it at once. If that is refused, they stay.
Value LeaveTeam(const Request& request) {
  constexpr std::int64_t JustBefore = TimeSpan::Minutes(2).milliseconds;
  TeamTables::OfCaller(request);
  Leave(request, request.userId, "PLAYER_LEFT");
  const Value next = TeamTables::TakeChange(request, request.now - JustBefore);
  return next.IsNone() ? ValueMap() : JoinRequest(request.With(next));
}

/// Tells removed members, who would only find that they have no team. Such mail is shown as
/// written, so it is in their language.
void WriteTo(const Request& request, const std::string& userId, const Team& former,
             std::string_view reason) {
  if (reason == "PLAYER_LEFT" || userId.starts_with(Neighbour::IdPrefix)) return;
  const char* key = reason == "PLAYER_KICKED" ? "Mail_Removed_Text" : "Mail_Absent_Text";
  const std::string language = LanguageManager::GetLanguageForCode(
      Players::RecordOf(request, userId)["playerLanguage"].ToText());
  Mail::Send(request, userId,
             {.Title = Literally(former.name),
              .SubTitle = LanguageManager::GetLocalizedText(key, language)});
}

void Succeed(const Request& request, const Team& team) {
  TeamMember successor = *team.Successor();
  successor.rank = TeamRank::Leader;
  TeamTables::UpdateMember(request, successor);
  TeamChat::AddChange(request, team.id, "LEADERSHIP_TRANSFERRED", successor.userId);
}

}  // namespace

std::map<std::string, Domain::Function> Functions() {
  return {{"teamAutoJoin", AutoJoin},
          {"teamJoinRequest", JoinRequest},
          {"teamJoinResponse", JoinResponse},
          {"teamLeave", LeaveTeam}};
}

void CheckWelcome(const Request& request, const Team& team, const std::string& code) {
  RefuseIf(TeamTables::IsBlocked(request, team.id, request.userId), "user_blocked");
  RefuseIf(team.isPrivate && !code.empty() &&
               TeamInvites::SenderOf(request, team.id, code) != team.LeaderId(),
           "invite_not_found");
}

void Found(const Request& request, const Team& team) {
  TeamTables::Insert(request, team);
  Enter(request, team, request.userId);
  TeamMember founder = *TeamTables::OfCaller(request).Find(request.userId);
  founder.rank = TeamRank::Leader;
  TeamTables::UpdateMember(request, founder);
  TeamEvents::KeepUp(request, TeamTables::OfCaller(request));
  Teammates::OnFounded(request, team);
}

void Join(const Request& request, const Team& team, const std::string& by) {
  ComeNear(request, team);
  Enter(request, team, request.userId, by);
}

void Leave(const Request& request, const std::string& userId, const char* reason,
           const std::string& by) {
  std::string teamId = TeamTables::OfMember(request, userId)->id;
  TeamLives::CloseRequest(request, userId);
  TeamTables::RemoveMember(request, userId);
  Team team = *TeamTables::Find(request, teamId);
  WriteTo(request, userId, team, reason);
  if (team.members.empty()) {
    Teammates::Forget(request, teamId);
    return TeamTables::Remove(request, teamId);
  }
  TeamChat::AddChange(request, teamId, reason, userId, by);
  if (team.LeaderId().empty()) Succeed(request, team);
}

void DropAbsent(const Request& request, const Team& team) {
  constexpr int DaysOfGrace = 2;
  int days = TeamLimits::Read(request.tables).DaysInactiveToBeKicked;
  if (days == 0) return;
  std::int64_t absence = TimeSpan::Days(days + DaysOfGrace).milliseconds;
  auto absent = request.tables.Run(
      "SELECT user, last_seen + ?1 FROM team_members JOIN users ON id = user "
      "WHERE team = ?2 AND MAX(last_seen, joined) + ?1 < ?3 ORDER BY last_seen",
      {absence, team.id, request.now});
  if (!absent.empty()) TeamEvents::End(request, team);  // while they still share in the rewards
  for (const Database::Row& row : absent)
    Leave({request.cloud, request.tables, request.userId, row[1].ToLong(), {}}, row[0].ToText(),
          "INACTIVE_USER_KICKED");
}

}  // namespace TeamMembership
