#include "Backend/Domains/Teams/TeamSearch.h"

#include <algorithm>

#include <glib.h>

#include "Backend/Domains/Players.h"
#include "Backend/Domains/Teams/Neighbours/VillageTeams.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamReplies.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/Arguments.h"
#include "Backend/Server/CloudFunctions.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace TeamSearch {
namespace {

constexpr int MostResults = 50;

std::vector<Team> AllTeams(const Request& request) {
  std::vector<Team> teams = TeamTables::All(request);
  std::ranges::move(VillageTeams::All(request), std::back_inserter(teams));
  return teams;
}

std::string Folded(const std::string& text) {
  g_autofree char* valid = g_utf8_make_valid(text.data(), static_cast<gssize>(text.size()));
  g_autofree char* folded = g_utf8_casefold(valid, -1);
  return folded;
}

std::vector<Team> Matching(const Request& request, const std::string& term) {
  std::vector<Team> teams = AllTeams(request);
  const std::string wanted = Folded(term);
  std::erase_if(teams, [&](const Team& team) {
    return Folded(team.name).find(wanted) == std::string::npos && Folded(team.searchId) != wanted;
  });
  return teams;
}

bool HasRealMember(const Request& request, const Team& team) {
  return std::ranges::any_of(team.members, [&](const TeamMember& member) {
    return !request.cloud.Village().Find(member.userId, request.now);
  });
}

/// Teams that the caller can join: first in the caller's language, then with real players, then for
/// the highest levels. Equal ones change their order daily.
std::vector<Team> Suggested(const Request& request, const std::string& language) {
  std::vector<Team> teams = AllTeams(request);
  int level = Players::RecordOf(request, request.userId)["maxLevelId"].ToInt();
  std::erase_if(teams, [&](const Team& team) {
    return team.IsFull() || level < team.minLevel || team.Has(request.userId) ||
           TeamTables::IsBlocked(request, team.id, request.userId);
  });
  const Dice dice = Dice().For(request.userId).For(request.now / TimeSpan::Days(1).milliseconds);
  std::ranges::sort(teams, {}, [&](const Team& team) {
    return std::tuple(team.language != language, !HasRealMember(request, team), -team.minLevel,
                      dice.For(team.id).Share());
  });
  return teams;
}

Value Search(const Request& request) {
  const Arguments arguments(request);
  std::string term = arguments.TextIfAny("term").value_or("");
  std::string language = arguments.TextIfAny("userLanguage").value_or("");
  std::int64_t usual = TeamLimits::Read(request.tables).DefaultSearchCount;
  std::int64_t count = arguments.NumberIfAny("maxResultCount").value_or(usual);
  std::vector<Team> found = term.empty() ? Suggested(request, language) : Matching(request, term);
  std::int64_t most = std::min<std::int64_t>(std::ssize(found), MostResults);
  found.resize(std::clamp<std::int64_t>(count, 0, most));
  Value::List teams;
  for (const Team& team : found) teams.push_back(TeamReplies::TeamInfo(request, team));
  return ValueMap{{"teams", std::move(teams)}};
}

Value GetData(const Request& request) {
  std::string teamId = Arguments(request).TextIfAny("teamId").value_or("");
  if (teamId.empty()) return TeamReplies::OwnTeam(request);
  auto team = Find(request, teamId);
  if (!team) throw Refusal{StatusCode::NotFound};
  return TeamReplies::TeamInfo(request, *team);
}

}  // namespace

std::map<std::string, Domain::Function> Functions() {
  return {{"teamSearch", Search}, {"teamGetData", GetData}};
}

std::optional<Team> Find(const Request& request, const std::string& teamId) {
  auto stored = TeamTables::Find(request, teamId);
  return stored ? stored : VillageTeams::Find(request, teamId);
}

std::optional<Team> FindOpen(const Request& request) {
  constexpr int FewMembers = 8;
  std::vector<Team> teams =
      Suggested(request, Arguments(request).TextIfAny("userLanguage").value_or(""));
  std::erase_if(teams, &Team::isPrivate);
  if (teams.empty()) return std::nullopt;
  auto lively = std::ranges::find_if(
      teams, [](const Team& team) { return std::ssize(team.members) >= FewMembers; });
  return lively == teams.end() ? teams.front() : *lively;
}

}  // namespace TeamSearch
