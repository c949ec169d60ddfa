#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"
#include "Engine/Tasks/Completion.h"

struct Sprite;

/// A member's role. `New` is never stored: the game shows it for members who take no part in the
/// running team event.
ENUM(TeamRole, New, Member, CoLeader, Leader)

/// How a player looks to others. Times in team records are milliseconds since 1970.
struct TeamPlayerLook {
  std::string FacebookId;
  std::string PlayerName;
  int PlayerIcon = 0;
  std::string PlayerIconId;  ///< wins over `PlayerIcon`
  std::int64_t PremiumBakingPassExpirationTimeMs = 0;

  /// Whether the paid season pass runs, which gilds frame and name.
  bool HasSeasonPass() const;
  void FindPicture(Completion<Asset<Sprite>> callback) const;
  /// The player's own look.
  static TeamPlayerLook OfPlayer();

  RECORD(FacebookId, PlayerName, PlayerIcon, PlayerIconId, PremiumBakingPassExpirationTimeMs)
};

/// A member, or a player who asks to become one.
struct TeamMemberProfile : TeamPlayerLook {
  std::int64_t JoinTime = 0;
  int MaxLevelId = 0;
  int EventScore = 0;        ///< in the running team event
  int PlayerEventScore = 0;  ///< league trophies
  std::int64_t LastSeen = 0;
  int LivesSentCount = 0;
  std::int64_t NextAvailablePokeTime = 0;

  /// Below 0 if this member ranks first: more points, or as many and a higher level.
  int CompareTo(const TeamMemberProfile& other) const;
  /// Whether the member was seen a moment ago.
  bool IsOnline() const;

  RECORD_OF(TeamPlayerLook, JoinTime, MaxLevelId, EventScore, PlayerEventScore, LastSeen,
            LivesSentCount, NextAvailablePokeTime)
};

using TeamMembers = std::map<std::string, TeamMemberProfile>;  ///< by user id

/// A team as other players see it.
struct TeamInfo {
  bool IsFull = false;
  bool RequiresJoinApproval = false;
  int MinLevel = 0;
  int MemberCount = 0, MaxMemberCount = 0;
  int EventScore = 0;
  int LatestGlobalEventRank = 0;  ///< in the last championship; 0 without one
  int LivesSentCount = 0;
  int Tier = 0;
  std::string TeamId;    ///< for the back end
  std::string SearchId;  ///< for players
  std::string SymbolId;
  std::string LeaderUserId;
  std::string Name, Language, Description;
  TeamMembers Members;
  std::vector<std::string> CoLeaderUserIds;
  std::vector<std::string> BlockedUsers;

  /// The best member first.
  std::vector<std::string> SortedMemberIds() const;
  /// Null if the user is no member.
  const TeamMemberProfile* FindMember(const std::string& userId) const;
  bool IsCoLeader(const std::string& userId) const;
  /// Whether the player leads the team.
  bool IsTeamLeader() const;
  TeamRole GetMemberRole(const std::string& userId) const;
  std::string GetMemberRoleString(const std::string& userId) const;
  std::string GetMemberName(const std::string& userId) const;
  void GetMemberIcon(const std::string& userId, Completion<Asset<Sprite>> callback) const;

  RECORD(IsFull, RequiresJoinApproval, MinLevel, MemberCount, MaxMemberCount, EventScore,
         LatestGlobalEventRank, LivesSentCount, Tier, TeamId, SearchId, SymbolId, LeaderUserId,
         Name, Language, Description, Members, CoLeaderUserIds, BlockedUsers)
};

/// A team as the back end shows it to its members.
struct TeamData : TeamInfo {
  TeamMembers PendingMembers;  ///< players who ask to join; only leader and co-leaders get them

  RECORD_OF(TeamInfo, PendingMembers)
};

struct TeamSearchResults {
  std::vector<TeamInfo> Teams;

  RECORD(Teams)
};

/// The invite behind a code.
struct TeamInviteData {
  struct SenderData {
    std::string Id, PlayerName;
    RECORD(Id, PlayerName)
  };

  std::int64_t Timestamp = 0;
  SenderData Sender;
  TeamData Team;
  std::string InviteCode;  ///< not in the reply

  RECORD(Timestamp, Sender, Team, Unsaved(InviteCode))
};
