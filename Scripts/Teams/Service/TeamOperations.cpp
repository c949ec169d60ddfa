// The team service's operations on teams and their members.

#include "Scripts/Analytics/Social/TeamAnalytics.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

using Reply = Completion<TransactionResult>;
namespace Backend = PlayerTransactionManager;

constexpr TeamAnswer Done{.Success = true};

TeamSettings SettingsOf(const TeamInfo& team) {
  return {team.Language, team.SymbolId, team.RequiresJoinApproval, team.MinLevel};
}

}  // namespace

void TeamManager::GetTeamData(Callback callback) {
  Run({.label = "GetTeamData",
       .send = [](Reply reply) { Backend::TeamGetData("", reply); },
       .onReply =
           [this, askedAt = Clock::SinceStart()](const ValueMap& reply) {
             ParseTeamData(reply, true, askedAt);
             return Done;
           }},
      callback);
}

void TeamManager::GetTeamDataById(Text teamId, Callback callback) {
  Run({.label = "GetTeamData",
       .send = [=](Reply reply) { Backend::TeamGetData(teamId, reply); },
       .onReply =
           [this](const ValueMap& reply) {
             if (TryHandleTeamError(ParseErrorCodes(reply))) return Done;
             _otherTeamData =
                 std::make_shared<::TeamData>(DataConverter::ToObject<::TeamData>(reply));
             Events::Raise(NotPlayerTeamDataUpdate{.NotPlayerTeamData = _otherTeamData});
             return Done;
           }},
      callback);
}

void TeamManager::TeamSearch(const TeamSearchRequest& request, Callback callback) {
  int level = ThePlayer().HighestCompletedLevelId();
  int count = request.MaxResultCount.value_or(TeamRemoteConfig().DefaultSearchCount);
  Run({.label = "TeamSearch",
       .send = [=, term = request.SearchTerm](
                   Reply reply) { Backend::TeamSearch(level, count, term, reply); },
       .onReply =
           [this, search = ++_searches](const ValueMap& reply) {
             if (search != _searches) return Done;  // the player has searched again
             Events::Raise(
                 TeamSearchResultsUpdate{.TeamSearchResults = std::make_shared<::TeamSearchResults>(
                                             DataConverter::ToObject<::TeamSearchResults>(reply))});
             return Done;
           }},
      callback);
}

void TeamManager::TeamAutoJoin(Callback callback) {
  int level = ThePlayer().NextIncompleteLevelId();
  Run({.label = "TeamAutoJoin",
       .isChange = true,
       .send = [=](Reply reply) { Backend::TeamAutoJoin(level, reply); },
       .onReply =
           [this](const ValueMap& reply) {
             TeamErrorCode code = ParseTeamData(reply, true);
             if (code == TeamErrorCode::NoError && HasTeam()) OnTeamJoined(true, false);
             return TeamAnswer::Of(code);
           }},
      callback);
}

void TeamManager::CreateTeam(const CreateTeamRequest& request, Callback callback) {
  Run({.label = "CreateTeam",
       .isChange = true,
       .refusal = RefusalOf(request, "CreateTeam"),
       .send =
           [=](Reply reply) {
             Backend::TeamCreate(request.TeamName, request.SymbolId, *request.MinLevel,
                                 *request.RequiresJoinApproval, request.Description,
                                 request.Language, reply);
           },
       .onReply =
           [this, request](const ValueMap& reply) {
             ParseTeamData(reply, true);
             GetTeamEventData();
             GetTeamMessages();
             AnalyticsManager::RecordTeamLeaderEvent(
                 TeamLeaderEvent::EventType::team_leader_created,
                 {request.Language, request.SymbolId, *request.RequiresJoinApproval,
                  *request.MinLevel});
             return Done;
           }},
      callback);
}

void TeamManager::UpdateTeam(const UpdateTeamRequest& request, Callback callback) {
  Backend::TeamChanges changes{.name = request.Name,
                               .language = request.Language,
                               .symbolId = request.SymbolId,
                               .description = request.Description,
                               .requiresJoinApproval = request.RequiresJoinApproval,
                               .minLevel = request.MinLevel,
                               .blockedUsers = request.BlockedUsers};
  Run({.label = "UpdateTeam",
       .refusal = RefusalOf(request, "UpdateTeam"),
       .send = [=, team = _teamId](Reply reply) { Backend::TeamUpdate(team, changes, reply); },
       .onReply =
           [this, request](const ValueMap& reply) {
             ParseTeamData(reply, false);
             AnalyticsManager::RecordTeamLeaderEvent(
                 TeamLeaderEvent::EventType::team_leader_modified,
                 {request.Language, request.SymbolId, request.RequiresJoinApproval.value_or(false),
                  request.MinLevel.value_or(0)});
             return Done;
           }},
      callback);
}

// Joining and leaving.

void TeamManager::JoinTeamRequest(const ::JoinTeamRequest& request, Callback callback) {
  AskToJoin(
      request, RefusalOf(request, "JoinTeamRequest"),
      [=, this](const ValueMap& reply) { return OnJoinAnswered(request, reply); }, callback);
}

/// Syncs first, because the back end checks the level in its own record.
void TeamManager::AskToJoin(const ::JoinTeamRequest& request, Text refusal,
                            std::function<TeamAnswer(const ValueMap& reply)> onReply,
                            Callback callback) {
  Run({.label = "JoinTeamRequest",
       .isChange = true,
       .refusal = refusal,
       .send =
           [=](Reply reply) {
             ThePlayer().SendChanges();
             Backend::AfterDataSync(
                 [=] { Backend::TeamJoinRequest(request.TeamId, reply, request.InviteCode); });
           },
       .onReply = std::move(onReply),
       .isDone = [this, team = request.TeamId] { return _teamId == team; }},
      callback);
}

TeamAnswer TeamManager::OnJoinAnswered(const ::JoinTeamRequest& request, const ValueMap& reply) {
  const std::string& teamId = request.TeamId;
  bool isInvited = !request.InviteCode.empty();
  TeamErrorCode code = ParseTeamData(reply, true);
  _appliedAt = Clock::SinceStart();
  // The reply to an earlier request was lost.
  if (code == TeamErrorCode::DuplicateRequest && !IsJoinRequestPending(teamId))
    _pendingTeamJoinRequests.push_back(teamId);
  if (code != TeamErrorCode::NoError) return TeamAnswer::Of(code);
  if (HasTeam()) {
    OnTeamJoined(false, isInvited);
  } else {
    _pendingTeamJoinRequests.push_back(teamId);
    AnalyticsManager::RecordTeamJoinEvent({.Type = TeamJoinEvent::EventType::request_sent,
                                           .Team = {.RequiresJoinApproval = true},
                                           .RequestedJoinTeamId = teamId,
                                           .JoinedThroughInvite = isInvited});
  }
  return Done;
}

/// The back end can move the player over as they leave, so that they are never without a team.
void TeamManager::ChangeTeams(const ::JoinTeamRequest& request, Callback callback) {
  using enum TeamErrorCode;
  auto onLeft = [=, this](const TeamAnswer& left) {
    if (!left) return callback(left.Error == NoError ? TeamAnswer::Of(UserHasTeam) : left);
    if (!HasTeam()) return JoinTeamRequest(request, callback);
    OnTeamJoined(false, !request.InviteCode.empty());
    callback(Done);
  };
  AskToJoin(
      request, "",
      [=, this](const ValueMap& reply) {
        TeamErrorCode code = ParseErrorCodes(reply);
        if (code == NoError) return OnJoinAnswered(request, reply);  // the player had already left
        if (code != UserHasTeam) TryHandleTeamError(code);
        return TeamAnswer::Of(code);
      },
      [=, this](const TeamAnswer& answer) {
        if (answer.Error == UserHasTeam) return LeaveTeam(onLeft);
        callback(answer);
      });
}

void TeamManager::OnTeamJoined(bool isForced, bool isInvited) {
  GetTeamEventData();
  GetTeamMessages();
  _pendingTeamJoinRequests.clear();
  TeamSettings settings = SettingsOf(*_teamData);
  settings.RequiresJoinApproval = false;
  AnalyticsManager::RecordTeamJoinEvent({.Type = TeamJoinEvent::EventType::joined_open_team,
                                         .Team = settings,
                                         .TeamMemberCount = _teamData->MemberCount,
                                         .JoinedThroughInvite = isInvited,
                                         .ForcedJoinTeam = isForced});
}

void TeamManager::JoinTeamResponse(const ::JoinTeamResponse& request, Callback callback) {
  Run({.label = "JoinTeamResponse",
       .isChange = true,
       .refusal = RefusalOf(request, "JoinTeamResponse"),
       .send =
           [=, team = _teamId](Reply reply) {
             Backend::TeamJoinResponse(team, request.TargetUserId, *request.AcceptJoinRequest,
                                       reply);
           },
       .onReply =
           [this, request](const ValueMap& reply) {
             using enum TeamJoinEvent::EventType;
             TeamErrorCode code = ParseTeamData(reply, false);
             if (code != TeamErrorCode::NoError || !_teamData) return TeamAnswer::Of(code);
             bool isAccepted = *request.AcceptJoinRequest;
             TeamSettings settings = SettingsOf(*_teamData);
             settings.RequiresJoinApproval = true;
             AnalyticsManager::RecordTeamJoinEvent(
                 {.Type = isAccepted ? request_approved : request_denied,
                  .Team = settings,
                  .TeamMemberCount = _teamData->MemberCount,
                  .RejectedPlayerId = isAccepted ? "" : request.TargetUserId,
                  .ApprovedPlayerId = isAccepted ? request.TargetUserId : ""});
             if (isAccepted) GetTeamMessages();
             return Done;
           }},
      callback);
}

void TeamManager::LeaveTeam(Callback callback) {
  Run({.label = "TeamLeave",
       .isChange = true,
       .refusal = HasTeam() ? "" : "[TeamManager] LeaveTeam Player is not on a team.",
       .send = [](Reply reply) { Backend::TeamLeave(reply); },
       .onReply =
           [this, team = _teamData](const ValueMap& reply) {
             // The new team has just refused the player.
             if (TeamErrorCode code = ParseErrorCodes(reply); code > TeamErrorCode::UserNoTeam) {
               TryHandleTeamError(code);
               return TeamAnswer::Of(code);
             }
             std::erase(_pendingTeamJoinRequests, _teamId);
             ThePlayer().PlayerSessionData().LastPlayerScore = 0;
             if (team)
               AnalyticsManager::RecordTeamLeaveEvent(SettingsOf(*team), team->IsTeamLeader());
             ParseTeamData(reply, true);
             StartTeamResurfacingPopupTimer(false);
             return Done;
           },
       .isDone = [this, team = _teamId] { return _teamId != team; }},
      callback);
}

// Members.

void TeamManager::ChangeMember(const char* label, const TeamMemberRequest& request, MemberCall call,
                               OnMember record, Callback callback) {
  // None if the player is not on the team.
  auto role = [this, target = request.TargetUserId]() -> std::optional<TeamRole> {
    if (!_teamData || !_teamData->FindMember(target)) return std::nullopt;
    return _teamData->GetMemberRole(target);
  };
  Run({.label = label,
       .isChange = true,
       .refusal = RefusalOf(request),
       .send = [=, team = _teamId,
                target = request.TargetUserId](Reply reply) { call(team, target, reply); },
       .onReply =
           [=, this, target = request.TargetUserId](const ValueMap& reply) {
             const TeamMemberProfile* member = _teamData ? _teamData->FindMember(target) : nullptr;
             if (member) record(*member);
             ParseTeamData(reply, false);
             GetTeamEventData();
             return Done;
           },
       .isDone = [role, former = role()] { return role() != former; }},
      callback);
}

void TeamManager::ChangeRole(const char* label, const TeamMemberRequest& request, MemberCall call,
                             int steps, Callback callback) {
  TeamRole role = _teamData ? _teamData->GetMemberRole(request.TargetUserId) : TeamRole::Member;
  std::string newRole = ToText(static_cast<TeamRole>(static_cast<int>(role) + steps));
  ChangeMember(
      label, request, call,
      [=](const TeamMemberProfile&) {
        AnalyticsManager::RecordTeamRoleChange(ToText(role), newRole);
      },
      callback);
}

void TeamManager::PromotePlayer(const PromotePlayerRequest& request, Callback callback) {
  // A member who has left meanwhile was not promoted.
  ChangeRole("PromotePlayer", request, &Backend::TeamPromote, 1,
             [=, this, target = request.TargetUserId](bool isDone) {
               callback({.Success = isDone && _teamData && _teamData->FindMember(target)});
             });
}

void TeamManager::DemotePlayer(const DemotePlayerRequest& request, Callback callback) {
  ChangeRole("DemotePlayer", request, &Backend::TeamDemote, -1, callback);
}

void TeamManager::MakePlayerLeader(const MakePlayerLeaderRequest& request, Callback callback) {
  ChangeMember(
      "MakePlayerLeader", request, &Backend::TeamMakeLeader,
      [target = request.TargetUserId](const TeamMemberProfile& member) {
        AnalyticsManager::RecordTeamPromoteNewLeader(target, member);
      },
      callback);
}

void TeamManager::KickPlayer(const KickPlayerRequest& request, Callback callback) {
  ChangeMember(
      "KickPlayer", request, &Backend::TeamKick,
      [target = request.TargetUserId](const TeamMemberProfile& member) {
        AnalyticsManager::RecordTeamMemberKicked(target, member);
      },
      callback);
}

void TeamManager::PokePlayer(const PokePlayerRequest& request, Callback callback) {
  Run({.label = "PokePlayer",
       .refusal = RefusalOf(request),
       .send =
           [=](Reply reply) {
             Backend::TeamPoke(request.TargetUserId, request.LocalizedTitle,
                               request.LocalizedMessage, reply);
           },
       .onReply = [](const ValueMap&) { return Done; }},
      callback);
}
