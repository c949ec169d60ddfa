#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"

/// Who may send a request. A leader may also do what a co-leader may.
ENUM(TeamRequestPermissions, Anyone, NoTeam, TeamMember, TeamLeader, TeamCoLeader)

/// A screen's request to the team service, which checks it before sending.
class ITeamRequest {
 public:
  virtual ~ITeamRequest() = default;
  /// Whether the request is complete.
  virtual bool IsValid() const = 0;
  virtual TeamRequestPermissions RequiredPermissions() const = 0;
};

/// Base of requests about one member of the player's team.
class TeamMemberRequest : public ITeamRequest {
 public:
  explicit TeamMemberRequest(std::string targetUserId) : TargetUserId(std::move(targetUserId)) {}
  bool IsValid() const override { return !TargetUserId.empty(); }

  std::string TargetUserId;
};

struct TeamSearchRequest : ITeamRequest {
  std::string SearchTerm;  ///< empty for teams that suit the player
  std::optional<int> MaxResultCount;

  explicit TeamSearchRequest(std::string searchTerm = "") : SearchTerm(std::move(searchTerm)) {}
  bool IsValid() const override { return true; }
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::Anyone;
  }
};

struct CreateTeamRequest : ITeamRequest {
  std::string TeamName, SymbolId, Description, Language;
  std::optional<bool> RequiresJoinApproval;
  std::optional<int> MinLevel;

  bool IsValid() const override;
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::NoTeam;
  }
};

/// Empty and none leave a value unchanged, except that a description can be emptied.
struct UpdateTeamRequest : ITeamRequest {
  std::string Name, Language, SymbolId;
  std::optional<std::string> Description;
  std::optional<bool> RequiresJoinApproval;
  std::optional<int> MinLevel;
  std::optional<std::vector<std::string>> BlockedUsers;

  bool IsValid() const override;
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::TeamLeader;
  }
};

struct TeamInviteDataRequest : ITeamRequest {
  std::string InviteCode;

  explicit TeamInviteDataRequest(std::string inviteCode) : InviteCode(std::move(inviteCode)) {}
  bool IsValid() const override { return !InviteCode.empty(); }
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::Anyone;
  }
};

struct JoinTeamRequest : ITeamRequest {
  std::string TeamId, InviteCode;

  explicit JoinTeamRequest(std::string teamId, std::string inviteCode = "")
      : TeamId(std::move(teamId)), InviteCode(std::move(inviteCode)) {}
  bool IsValid() const override { return !TeamId.empty(); }
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::NoTeam;
  }
};

/// The answer to a player who asks to join.
struct JoinTeamResponse : ITeamRequest {
  std::string TargetUserId;
  std::optional<bool> AcceptJoinRequest;

  JoinTeamResponse(std::string targetUserId, std::optional<bool> acceptJoinRequest)
      : TargetUserId(std::move(targetUserId)), AcceptJoinRequest(acceptJoinRequest) {}
  bool IsValid() const override { return !TargetUserId.empty() && AcceptJoinRequest; }
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::TeamCoLeader;
  }
};

struct CreateInviteRequest : ITeamRequest {
  std::string TeamId;

  explicit CreateInviteRequest(std::string teamId) : TeamId(std::move(teamId)) {}
  bool IsValid() const override { return !TeamId.empty(); }
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::TeamMember;
  }
};

/// A request that only names the member.
template <TeamRequestPermissions Permissions>
struct PlainMemberRequest : TeamMemberRequest {
  using TeamMemberRequest::TeamMemberRequest;
  TeamRequestPermissions RequiredPermissions() const override { return Permissions; }
};

struct MakePlayerLeaderRequest : PlainMemberRequest<TeamRequestPermissions::TeamLeader> {
  using PlainMemberRequest::PlainMemberRequest;
};
struct PromotePlayerRequest : PlainMemberRequest<TeamRequestPermissions::TeamCoLeader> {
  using PlainMemberRequest::PlainMemberRequest;
};
struct DemotePlayerRequest : PlainMemberRequest<TeamRequestPermissions::TeamLeader> {
  using PlainMemberRequest::PlainMemberRequest;
};
struct KickPlayerRequest : PlainMemberRequest<TeamRequestPermissions::TeamCoLeader> {
  using PlainMemberRequest::PlainMemberRequest;
};
struct PokePlayerRequest : PlainMemberRequest<TeamRequestPermissions::TeamCoLeader> {
  using PlainMemberRequest::PlainMemberRequest;
  std::string LocalizedTitle, LocalizedMessage;
};
