#include "Backend/Domains/TeamEvents/TeamGroup.h"

#include <algorithm>
#include <tuple>

#include "Backend/Domains/TeamEvents/PlannedOrders.h"
#include "Backend/Domains/TeamEvents/TeamEventRun.h"
#include "Backend/Domains/TeamEvents/TeamEventTables.h"
#include "Backend/Domains/Teams/Neighbours/VillageTeams.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Dice.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"

namespace TeamGroup {
namespace {

constexpr std::size_t Size = 10;

/// Village teams of this tier in which no real player is.
Value InviteRivals(const Request& request, const TeamEventRun& run, const std::string& group,
                   int tier) {
  std::vector<std::string> rivals;
  for (const Team& team : VillageTeams::Outlines(request)) {
    if (PlannedOrders::FirstTier(team.id, run.data.MaxTier) == tier &&
        !TeamTables::Find(request, team.id))
      rivals.push_back(team.id);
  }
  const Dice dice = Dice().For(group);
  std::ranges::sort(rivals, {}, [&](const std::string& id) { return dice.For(id).Share(); });
  rivals.resize(std::min(rivals.size(), Size));
  return Value::List(rivals.begin(), rivals.end());
}

/// An open group that has invited this team as a rival, or else the first open one.
std::string FindOpen(const Request& request, const TeamEventRun& run, const std::string& team,
                     int tier) {
  std::string open;
  for (const Database::Row& row : request.tables.Run(
           "SELECT id, rivals FROM team_event_groups WHERE run = ? AND tier = ? ORDER BY rowid",
           {run.id, tier})) {
    std::string group = row[0].ToText();
    if (TeamEventTables::EntriesOfGroup(request, group).size() >= Size) continue;
    if (std::ranges::count(ParseJson(row[1].ToText()).Items(), Value(team)) > 0) return group;
    if (open.empty()) open = group;
  }
  return open;
}

TeamPlace PlaceOf(const Request& request, const TeamEventRun& run, const Team& team) {
  TeamEventTables::Score score = TeamEventTables::ScoreOf(request, run.id, team.id);
  return {.team = team.id,
          .name = team.name,
          .symbolId = team.symbolId,
          .points = score.points,
          .reached = score.reached};
}

}  // namespace

std::string Join(const Request& request, const TeamEventRun& run, const std::string& team,
                 int tier) {
  std::string group = FindOpen(request, run, team, tier);
  if (!group.empty()) return group;
  int number =
      request.tables.First("SELECT COUNT(*) FROM team_event_groups WHERE run = ?", {run.id})
          .ToInt();
  group = Format("{0}_{1}", run.id, number + 1);
  request.tables.Run("INSERT INTO team_event_groups VALUES (?, ?, ?, ?)",
                     {group, run.id, tier, WriteJson(InviteRivals(request, run, group, tier))});
  return group;
}

std::vector<TeamPlace> Places(const Request& request, const TeamEventRun& run,
                              const std::string& group) {
  std::vector<TeamPlace> places;
  for (const TeamEventTables::Entry& entry : TeamEventTables::EntriesOfGroup(request, group)) {
    if (auto team = TeamTables::Find(request, entry.team))
      places.push_back(PlaceOf(request, run, *team));
  }
  auto rows =
      request.tables.Run("SELECT tier, rivals FROM team_event_groups WHERE id = ?", {group});
  const Value rivals = ParseJson(rows.at(0)[1].ToText());
  for (const Team& team : VillageTeams::Outlines(request)) {
    bool isRival = std::ranges::count(rivals.Items(), Value(team.id)) > 0 &&
                   std::ranges::count(places, team.id, &TeamPlace::team) == 0;
    if (!isRival || places.size() >= Size) continue;
    places.push_back(
        {.team = team.id,
         .name = team.name,
         .symbolId = team.symbolId,
         .points = PlannedOrders::PointsBy(request.now, run, team.id, rows[0][0].ToInt())});
  }
  Rank(places);
  return places;
}

void Rank(std::vector<TeamPlace>& places) {
  std::ranges::sort(places, {}, [](const TeamPlace& place) {
    return std::tuple(-place.points, place.reached, place.team);
  });
  for (int rank = 0; TeamPlace & place : places) place.rank = ++rank;
}

}  // namespace TeamGroup
