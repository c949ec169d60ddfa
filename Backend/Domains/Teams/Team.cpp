#include "Backend/Domains/Teams/Team.h"

#include <algorithm>

#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Neighbours/Neighbour.h"

const TeamMember* Team::Find(const std::string& userId) const {
  auto found = std::ranges::find(members, userId, &TeamMember::userId);
  return found == members.end() ? nullptr : &*found;
}

const std::string& Team::LeaderId() const {
  static const std::string nobody;
  auto found = std::ranges::find(members, TeamRank::Leader, &TeamMember::rank);
  return found == members.end() ? nobody : found->userId;
}

bool Team::IsFull() const { return std::ssize(members) >= TeamLimits::Members; }

const TeamMember* Team::Successor() const {
  auto claim = [](const TeamMember& member) {
    return std::pair(!member.userId.starts_with(Neighbour::IdPrefix), member.rank);
  };
  auto highest = std::ranges::max_element(members, {}, claim);  // the first of equals
  return highest == members.end() ? nullptr : &*highest;
}

bool Team::IsAllowed(TeamAction action, TeamRank actor, TeamRank target) {
  using enum TeamRank;
  switch (action) {
    case TeamAction::Promote:
    case TeamAction::Kick:
      return actor != Member && target == Member;
    case TeamAction::Demote:
    case TeamAction::MakeLeader:
      return actor == Leader && target == CoLeader;
    case TeamAction::Poke:
      return actor != Member;
  }
  return false;
}
