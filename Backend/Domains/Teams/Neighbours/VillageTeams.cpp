#include "Backend/Domains/Teams/Neighbours/VillageTeams.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace VillageTeams {
namespace {

constexpr std::string_view IdPrefix = "village-team-";

std::set<std::string> FirstColumn(const Request& request, const char* sql) {
  std::set<std::string> texts;
  for (const Database::Row& row : request.tables.Run(sql)) texts.insert(row[0].ToText());
  return texts;
}

/// A team without its members. Its number is its place in the file.
Team Describe(const Value& row, std::size_t number) {
  constexpr std::string_view Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
  constexpr std::int64_t SearchIdLength = 7;
  Dice dice = Dice().For("village team").For(static_cast<std::int64_t>(number));
  Team team{.id = Format("{0}{1}", IdPrefix, number),
            .searchId = "",
            .name = row["name"].ToText(),
            .description = row["about"].ToText(),
            .symbolId = Format("{0}{1}", Constants::TeamBadge, dice.Range(0, 20)),
            .language = row["language"].ToText("en"),
            .isPrivate = row["private"].ToBool(),
            .minLevel = row["minLevel"].ToInt(),
            .members = {}};
  while (std::ssize(team.searchId) < SearchIdLength)
    team.searchId += Letters[dice.Range(0, std::ssize(Letters))];
  return team;
}

/// A village team, and how many members it takes.
struct Offer {
  Team team;
  int places = 0, placesUpToHere = 0;  ///< the latter includes all easier teams
};

/// Null if the neighbour's team is full. Neighbours leave the easiest teams behind as harder ones
/// open to them.
Team* ChoiceOf(const Neighbour& neighbour, int level, std::vector<Offer>& offers) {
  constexpr int Considered = 1200;  // places
  auto tooHard = std::ranges::upper_bound(offers, level, {},
                                          [](const Offer& offer) { return offer.team.minLevel; });
  if (tooHard == offers.begin()) return nullptr;
  int open = tooHard[-1].placesUpToHere;
  std::int64_t place = open - 1 - neighbour.DiceFor("team").Range(0, std::min(open, Considered));
  Offer& chosen = *std::ranges::upper_bound(offers, place, {}, &Offer::placesUpToHere);
  return std::ssize(chosen.team.members) < chosen.places ? &chosen.team : nullptr;
}

TeamMember Join(const Neighbour& neighbour, const Team& team, std::int64_t now) {
  constexpr std::size_t CoLeaders = 2;
  std::size_t place = team.members.size();
  std::int64_t joined = neighbour.Number() * Neighbour::ArrivalGapMs;
  double daysOfWeek = std::fmod(TimeSpan{now - joined}.TotalDays(), 7);
  double livesPerDay = neighbour.DiceFor("lives for the team").Share() * 3;
  return {.userId = neighbour.Id(),
          .rank = place == 0           ? TeamRank::Leader
                  : place <= CoLeaders ? TeamRank::CoLeader
                                       : TeamRank::Member,
          .joined = joined,
          .livesSent = static_cast<int>(daysOfWeek * livesPerDay)};
}

struct Village {
  std::vector<Team> teams;
  std::vector<std::pair<std::string, int>> loners;  // with their levels
};

std::vector<Offer> EmptyTeams() {
  std::vector<Offer> offers;
  int places = 0;
  for (const Value& row : Shipped::Keep("Data", "NeighbourTeams")["teams"].Items()) {
    int own = std::min(row["places"].ToInt(TeamLimits::Members), TeamLimits::Members);
    offers.push_back({Describe(row, offers.size()), own, places += own});
  }
  return offers;
}

Village Populate(const Request& request) {
  std::vector<Neighbour> neighbours = request.cloud.Village().All(request.now);
  if (neighbours.empty()) return {};
  Village village;
  std::vector<Offer> offers = EmptyTeams();
  const auto stored = FirstColumn(request, "SELECT id FROM teams");
  const auto taken = FirstColumn(request, "SELECT user FROM team_members");
  for (const Neighbour& neighbour : neighbours) {
    if (taken.contains(neighbour.Id())) continue;
    int level = neighbour.Level(request.now);
    Team* team = ChoiceOf(neighbour, level, offers);
    if (team && !stored.contains(team->id))
      team->members.push_back(Join(neighbour, *team, request.now));
    else
      village.loners.emplace_back(neighbour.Id(), level);
  }
  for (Offer& offer : offers) {
    if (!offer.team.members.empty()) village.teams.push_back(std::move(offer.team));
  }
  return village;
}

}  // namespace

std::vector<Team> All(const Request& request) { return Populate(request).teams; }

bool IsOne(const std::string& teamId) { return teamId.starts_with(IdPrefix); }

std::vector<Team> Outlines(const Request& request) {
  if (request.cloud.Village().IsEmpty()) return {};
  std::vector<Team> outlines;
  for (Offer& offer : EmptyTeams()) outlines.push_back(std::move(offer.team));
  return outlines;
}

std::optional<Team> Find(const Request& request, const std::string& teamId) {
  if (!IsOne(teamId)) return std::nullopt;
  for (Team& team : All(request)) {
    if (team.id == teamId) return std::move(team);
  }
  return std::nullopt;
}

std::vector<std::string> Loners(const Request& request, int minLevel) {
  std::vector<std::string> loners;
  for (const auto& [userId, level] : Populate(request).loners) {
    if (level >= minLevel) loners.push_back(userId);
  }
  return loners;
}

}  // namespace VillageTeams
