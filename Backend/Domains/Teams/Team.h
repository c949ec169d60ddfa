#pragma once

#include <cstdint>
#include <string>
#include <vector>

enum class TeamRank { Member, CoLeader, Leader };

/// What one member may do to another.
enum class TeamAction { Promote, Demote, MakeLeader, Kick, Poke };

struct TeamMember {
  std::string userId;
  TeamRank rank = TeamRank::Member;
  std::int64_t joined = 0;
  int livesSent = 0;
  std::int64_t nextPoke = 0;  ///< when the member can be poked again
  std::int64_t lastDeed = 0;  ///< of a neighbour, in this team
  std::int64_t passEnd = 0;   ///< of the season's pass that the member has bought
};

/// A team and its rules, without its chat.
struct Team {
  const TeamMember* Find(const std::string& userId) const;
  bool Has(const std::string& userId) const { return Find(userId) != nullptr; }
  const std::string& LeaderId() const;
  bool IsFull() const;
  /// Who leads after the leader has left: a real player, if there is one. Null if the team is
  /// empty.
  const TeamMember* Successor() const;

  /// `actor` and `target` are the ranks of two different members.
  static bool IsAllowed(TeamAction action, TeamRank actor, TeamRank target);

  std::string id, searchId, name, description, symbolId, language;
  bool isPrivate = false;
  int minLevel = 0;
  std::vector<TeamMember> members;  ///< the longest-serving first
};
