#include "Scripts/Analytics/Social/TeamAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Records/TeamDataExtensions.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

/// "syombol" keeps its old spelling, which earlier records have.
EventParams Describe(const TeamSettings& team) {
  return {{"team_language", team.Language},
          {"team_syombol_id", team.SymbolId},
          {"team_requires_join_approval", TrueOrFalse(team.RequiresJoinApproval)},
          {"team_min_level", team.MinLevel}};
}

EventParams Describe(const std::string& target, const TeamMemberProfile& member) {
  return {{"target_user_id", target},
          {"target_user_points", member.EventScore},
          {"target_user_level", member.MaxLevelId},
          {"target_user_trophies", member.PlayerEventScore}};
}

}  // namespace

void AnalyticsManager::AddTeamCommonParams(EventParams& parameters) {
  const TeamManager& teams = TeamManager::Instance();
  if (!teams.HasTeam()) return;
  parameters["team_id"] = teams.TeamId();
  if (const auto& team = teams.TeamData()) {
    parameters["player_score"] = TeamDataExtensions::GetPlayerScore(*team);
    parameters["player_helps"] = TeamDataExtensions::GetPlayerLivesSentCount(*team);
    parameters["player_trophies"] = TeamDataExtensions::GetPlayerLeagueScore(*team);
    parameters["team_member_count"] = std::max<int>(std::ssize(team->Members), 1);
  }
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  if (orders && orders->IsEventActive()) parameters["team_event_id"] = orders->CurrentEvent()->Id;
}

void AnalyticsManager::RecordInTeam(AnalyticsEventType type, const EventParams& own) {
  EventParams parameters;
  AddTeamCommonParams(parameters);
  parameters.Set(own);
  RecordEvent(type, std::move(parameters));
}

void AnalyticsManager::RecordTeamJoinEvent(const TeamJoinEvent& event) {
  using enum TeamJoinEvent::EventType;
  EventParams parameters{{"event_type", ToText(event.Type)}};
  if (event.Type == request_approved || event.Type == joined_open_team) {
    parameters.Set(Describe(event.Team));
    parameters["team_member_count"] = event.TeamMemberCount;
  }
  // In this event, truth values are numbers.
  parameters["team_requires_join_approval"] = event.Team.RequiresJoinApproval;
  parameters["joined_through_invite"] = event.JoinedThroughInvite;
  parameters["forced_join"] = event.ForcedJoinTeam;
  if (event.Type == request_denied) parameters["rejected_player_id"] = event.RejectedPlayerId;
  if (event.Type == request_approved) parameters["approved_player_id"] = event.ApprovedPlayerId;
  if (event.Type == request_sent) parameters["requested_join_team_id"] = event.RequestedJoinTeamId;
  RecordInTeam(team_join, parameters);
}

void AnalyticsManager::RecordTeamLeaveEvent(const TeamSettings& team, bool isTeamLeader) {
  EventParams parameters = Describe(team);
  parameters["is_team_leader"] = TrueOrFalse(isTeamLeader);
  RecordInTeam(team_leave, parameters);
}

void AnalyticsManager::RecordTeamLeaderEvent(TeamLeaderEvent::EventType type,
                                             const TeamSettings& team) {
  EventParams parameters{{"event_type", ToText(type)}};
  parameters.Set(Describe(team));
  RecordInTeam(team_leader_event, parameters);
}

void AnalyticsManager::RecordTeamChatMessageEvent() { RecordInTeam(team_chat_message_sent, {}); }

void AnalyticsManager::RecordTeamReportPlayerEvent(UserId reportedPlayer,
                                                   const std::string& message) {
  std::string content =
      StringExtensions::Truncate(message, BackendLimits::EventParameterValueLength);
  RecordInTeam(team_report_player,
               {{"reported_player_id", reportedPlayer}, {"reported_message_content", content}});
}

void AnalyticsManager::RecordTeamLivesEvent(const TeamLivesEvent& event) {
  EventParams parameters{{"event_type", ToText(event.Type)}};
  if (event.LivesTransactionCount > 0)
    parameters["lives_transaction_count"] = event.LivesTransactionCount;
  if (event.Type == TeamLivesEvent::EventType::lives_sent)
    parameters["target_user_id"] = event.TargetUserId;
  RecordInTeam(team_lives_event, parameters);
}

void AnalyticsManager::RecordTeamMemberKicked(UserId target, const TeamMemberProfile& member) {
  EventParams parameters;
  if (const auto& team = TeamManager::Instance().TeamData()) {
    auto roleOf = [&](UserId user) { return static_cast<int>(team->GetMemberRole(user)); };
    parameters = {{"target_player_role", roleOf(target)},
                  {"kicking_player_role", roleOf(AuthManager::Instance().UserId())},
                  {"team_member_count", team->MemberCount}};
  }
  parameters.Set(Describe(target, member));
  RecordInTeam(team_kick_player, parameters);
}

void AnalyticsManager::RecordTeamPromoteNewLeader(UserId target, const TeamMemberProfile& member) {
  RecordInTeam(team_promote_new_leader, Describe(target, member));
}

void AnalyticsManager::RecordTeamNudgePlayer(UserId target, const TeamMemberProfile& member) {
  RecordInTeam(team_nudge_player, Describe(target, member));
}

void AnalyticsManager::RecordTeamRoleChange(const std::string& previousRole,
                                            const std::string& newRole) {
  RecordInTeam(team_role_change, {{"previous_role", previousRole}, {"new_role", newRole}});
}

void AnalyticsManager::RecordTeamInviteSent(TeamInviteSentEvent::InviteMethod method) {
  RecordInTeam(team_invite_sent, {{"invite_method", ToText(method)}});
}

void AnalyticsManager::RecordTeamInviteUpdate(const TeamInviteUpdateEvent& event) {
  RecordInTeam(team_invite_update,
               {{"required_level", event.RequiredLevel},
                {"is_player_eligible", event.IsPlayerElegible},
                {"team_id", event.TeamId},
                {"update_type", StringExtensions::ToLower(ToText(event.TeamUpdateType))}});
}
