#pragma once

#include <map>
#include <string>

#include "Engine/Data/Enum.h"

class EventParams;
enum class AnalyticsEventType : int;
struct TeamMemberProfile;

struct TeamSettings {
  std::string Language, SymbolId;
  bool RequiresJoinApproval = false;
  int MinLevel = 0;
};

/// The player joins a team, asks to, or answers someone who has asked.
struct TeamJoinEvent {
  INNER_ENUM(EventType, request_denied, request_approved, request_sent, joined_open_team)

  EventType Type = EventType::request_denied;
  TeamSettings Team;
  int TeamMemberCount = 0;
  std::string RejectedPlayerId, ApprovedPlayerId, RequestedJoinTeamId;
  bool JoinedThroughInvite = false, ForcedJoinTeam = false;
};

struct TeamLeaderEvent {
  INNER_ENUM(EventType, team_leader_created, team_leader_modified)
};

/// Lives that members ask for, give and use.
struct TeamLivesEvent {
  INNER_ENUM(EventType, lives_sent, lives_claimed, lives_requested)

  EventType Type = EventType::lives_sent;
  int LivesTransactionCount = 0;
  std::string TargetUserId;  ///< to whom a life was sent
};

struct TeamInviteSentEvent {
  INNER_ENUM(InviteMethod, Undefined, Text, Email, Other)
};

struct TeamInviteUpdateEvent {
  INNER_ENUM(UpdateType, Undefined, PlayerLowLevel, JoinOrDecline, Declined)

  int RequiredLevel = 0;
  bool IsPlayerElegible = false;
  std::string TeamId;
  UpdateType TeamUpdateType = UpdateType::Undefined;
};

namespace AnalyticsManager {

using UserId = const std::string&;

/// Adds the player's team and their scores in it.
void AddTeamCommonParams(EventParams& parameters);
/// Records an event with the team's common parameters. `own` replaces those of the same name.
void RecordInTeam(AnalyticsEventType type, const EventParams& own);
void RecordTeamJoinEvent(const TeamJoinEvent& event);
void RecordTeamLeaveEvent(const TeamSettings& team, bool isTeamLeader);
void RecordTeamLeaderEvent(TeamLeaderEvent::EventType type, const TeamSettings& team);
void RecordTeamChatMessageEvent();
void RecordTeamReportPlayerEvent(UserId reportedPlayer, const std::string& message);
void RecordTeamLivesEvent(const TeamLivesEvent& event);
void RecordTeamMemberKicked(UserId target, const TeamMemberProfile& member);
void RecordTeamPromoteNewLeader(UserId target, const TeamMemberProfile& member);
void RecordTeamNudgePlayer(UserId target, const TeamMemberProfile& member);
void RecordTeamRoleChange(const std::string& previousRole, const std::string& newRole);
void RecordTeamInviteSent(TeamInviteSentEvent::InviteMethod method);
void RecordTeamInviteUpdate(const TeamInviteUpdateEvent& event);

}  // namespace AnalyticsManager
