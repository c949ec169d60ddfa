#include "Backend/Domains/Teams/TeamReplies.h"

#include <algorithm>

#include "Backend/Domains/Leagues/Leagues.h"
#include "Backend/Domains/Players.h"
#include "Backend/Domains/TeamEvents/Championship.h"
#include "Backend/Domains/TeamEvents/TeamEvents.h"
#include "Backend/Domains/Teams/Team.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"

namespace TeamReplies {
namespace {

std::int64_t LastSeen(const Request& request, const TeamMember& member) {
  if (auto neighbour = request.cloud.Village().Find(member.userId, request.now))
    return std::max(member.lastDeed, neighbour->LastSeen(request.now));
  return request.tables.First("SELECT last_seen FROM users WHERE id = ?", {member.userId}).ToLong();
}

/// What everybody sees of a player, in the team and in its chat.
ValueMap Face(const Value& record) {
  return {
      {"facebookId", record["FacebookId"].ToText()},
      {"playerName", record["playerName"].ToText()},
      {"playerIcon", record["playerIcon"].ToInt()},
      {"playerIconId", record["playerIconId"].ToText()},
      {"premiumBakingPassExpirationTimeMs", record["PremiumBakingPassExpirationTimeMs"].ToLong()}};
}

Value Profile(const Request& request, const TeamMember& member, int eventScore, int trophies) {
  const Value record = Players::RecordOf(request, member.userId);
  ValueMap profile = Face(record);
  if (member.passEnd > request.now) profile["premiumBakingPassExpirationTimeMs"] = member.passEnd;
  profile["joinTime"] = member.joined;
  profile["maxLevelId"] = record["maxLevelId"].ToInt();
  profile["eventScore"] = eventScore;
  profile["playerEventScore"] = trophies;
  profile["lastSeen"] = LastSeen(request, member);
  profile["livesSentCount"] = member.livesSent;
  profile["nextAvailablePokeTime"] = member.nextPoke;
  return profile;
}

Value Applicants(const Request& request, const Team& team) {
  Value applicants = ValueMap();
  auto trophies = Leagues::Trophies(request);
  for (const std::string& userId : TeamTables::Applicants(request, team.id))
    applicants[userId] = Profile(request, {.userId = userId}, 0, trophies[userId]);
  return applicants;
}

}  // namespace

Value TeamInfo(const Request& request, const Team& team) {
  Value::List coLeaders;
  Value members = ValueMap();
  int livesSent = 0;
  TeamEvents::Scores scores = TeamEvents::ScoresOf(request, team);
  auto trophies = Leagues::Trophies(request);
  for (const TeamMember& member : team.members) {
    members[member.userId] =
        Profile(request, member, scores.byMember[member.userId], trophies[member.userId]);
    if (member.rank == TeamRank::CoLeader) coLeaders.push_back(member.userId);
    livesSent += member.livesSent;
  }
  return ValueMap{{"teamId", team.id},
                  {"searchId", team.searchId},
                  {"name", team.name},
                  {"description", team.description},
                  {"symbolId", team.symbolId},
                  {"language", team.language},
                  {"requiresJoinApproval", team.isPrivate},
                  {"minLevel", team.minLevel},
                  {"isFull", team.IsFull()},
                  {"memberCount", static_cast<int>(team.members.size())},
                  {"maxMemberCount", TeamLimits::Members},
                  {"leaderUserId", team.LeaderId()},
                  {"coLeaderUserIds", std::move(coLeaders)},
                  {"members", std::move(members)},
                  {"livesSentCount", livesSent},
                  {"eventScore", scores.team},
                  {"latestGlobalEventRank", Championship::LatestRank(request, team.id)},
                  {"tier", TeamEvents::TierOf(request, team.id)}};
}

Value OwnTeam(const Request& request, const Team& team) {
  Value reply = TeamInfo(request, team);
  TeamRank rank = team.Find(request.userId)->rank;
  if (rank != TeamRank::Member) reply["pendingMembers"] = Applicants(request, team);
  if (rank == TeamRank::Leader) {
    Value::List blocked;
    std::ranges::copy(TeamTables::Blocked(request, team.id), std::back_inserter(blocked));
    reply["blockedUsers"] = std::move(blocked);
  }
  return reply;
}

Value OwnTeam(const Request& request) {
  auto team = TeamTables::OfMember(request, request.userId);
  return team ? OwnTeam(request, *team) : ValueMap();
}

Value Sender(const Request& request, const std::string& userId) {
  ValueMap sender = Face(Players::RecordOf(request, userId));
  sender["userId"] = userId;
  return sender;
}

}  // namespace TeamReplies
