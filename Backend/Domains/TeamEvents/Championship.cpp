#include "Backend/Domains/TeamEvents/Championship.h"

#include <algorithm>
#include <map>
#include <tuple>
#include <utility>

#include "Backend/Calendar/Calendar.h"
#include "Backend/Domains/Mail.h"
#include "Backend/Domains/Players.h"
#include "Backend/Domains/TeamEvents/PlannedOrders.h"
#include "Backend/Domains/TeamEvents/TeamEventRun.h"
#include "Backend/Domains/TeamEvents/TeamEventTables.h"
#include "Backend/Domains/TeamEvents/TeamEvents.h"
#include "Backend/Domains/Teams/Neighbours/VillageTeams.h"
#include "Backend/Domains/Teams/TeamChat.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace Championship {
namespace {

using TeamEventTables::Score;

constexpr const char* Family = "globalTeamEventConfig";
constexpr std::int64_t LongestAgo = TimeSpan::Days(35).milliseconds;

/// Those that are on, or have ended within the last weeks.
std::vector<CalendarRun> Runs(const Request& request) {
  auto runs = request.cloud.Schedule().Between(request.now - LongestAgo, request.now);
  std::erase_if(runs, [](const CalendarRun& run) { return run.Family() != Family; });
  return runs;
}

/// What a team of the village that nobody real plays in has brought by now.
int PlannedPoints(const Request& request, const CalendarRun& championship,
                  const std::string& team) {
  int points = 0;
  for (const auto& run : TeamEventRun::Between(request, championship.start,
                                               std::min(request.now, championship.end - 1)))
    points += PlannedOrders::PointsBy(request.now, *run, team,
                                      PlannedOrders::FirstTier(team, run->data.MaxTier));
  return points;
}

/// The village's teams, without what they have done for real.
std::vector<TeamPlace> VillagePlaces(const Request& request, const CalendarRun& run) {
  std::vector<TeamPlace> places;
  for (const Team& team : VillageTeams::Outlines(request))
    places.push_back({.team = team.id,
                      .name = team.name,
                      .symbolId = team.symbolId,
                      .points = PlannedPoints(request, run, team.id)});
  TeamGroup::Rank(places);
  return places;
}

std::vector<TeamPlace> Places(const Request& request, const CalendarRun& run) {
  constexpr std::size_t Most = 500;
  std::vector<TeamPlace> places = VillagePlaces(request, run);
  const auto scores = TeamEventTables::ScoresBetween(request, run.start, run.end);
  for (const Database::Row& row : request.tables.Run("SELECT id, name, symbol FROM teams")) {
    TeamPlace real{.team = row[0].ToText(), .name = row[1].ToText(), .symbolId = row[2].ToText()};
    auto planned = std::ranges::find(places, real.team, &TeamPlace::team);
    if (planned != places.end()) real.points = planned->points;
    if (auto score = scores.find(real.team); score != scores.end())
      std::tie(real.points, real.reached) = std::pair(score->second.points, score->second.reached);
    if (planned != places.end())
      *planned = real;
    else
      places.push_back(real);
  }
  TeamGroup::Rank(places);
  places.resize(std::min(places.size(), Most));
  return places;
}

/// By team, in the latest championship that has ended. Boards ask for each of their rows.
const std::map<std::string, int>& VillageRanks(const Request& request) {
  static std::string known;
  static std::map<std::string, int> ranks;
  std::vector<CalendarRun> runs = Runs(request);
  std::erase_if(runs, [&](const CalendarRun& run) { return run.end > request.now; });
  std::string latest = runs.empty() ? "" : runs.back().Id();
  if (std::exchange(known, latest) == latest) return ranks;
  ranks.clear();
  if (runs.empty()) return ranks;
  for (const TeamPlace& place : VillagePlaces(request, runs.back())) ranks[place.team] = place.rank;
  return ranks;
}

/// Only teams on the board have one.
Value GetLeaderboard(const Request& request, const CalendarRun& run) {
  return ValueMap{{"leaderboard", run.start > request.now ? Value(Value::List())
                                                          : Rows(request, Places(request, run))}};
}

// The end.

InGameMessage MailFor(const Request& request, const CalendarRun& run,
                      const std::vector<TeamPlace>& places, const TeamPlace& own,
                      const std::string& bundle) {
  constexpr std::size_t Top = 3;
  auto end = places.begin() + static_cast<std::ptrdiff_t>(std::min(Top, places.size()));
  InGameMessage mail;
  mail.Type = InGameMessageType::GuildChampionshipReward;
  mail.Payload =
      ValueMap{{"EventId", run.Id()}, {"BundleId", bundle},
               {"TeamId", own.team},  {"Score", own.points},
               {"Rank", own.rank},    {"TopEntries", Rows(request, {places.begin(), end})}};
  return mail;
}

std::string PrizeFor(const Value& config, int rank) {
  for (const Value& prize : config["RewardBundles"].Items()) {
    if (rank <= prize["Threshold"].ToInt()) return prize["BundleId"].ToText();
  }
  return "";
}

void Settle(const Request& request, const CalendarRun& run, const Team& team) {
  const std::vector<TeamPlace> places = Places(request, run);
  auto own = std::ranges::find(places, team.id, &TeamPlace::team);
  bool hasPoints = own != places.end() && own->points > 0;
  TeamEventTables::SetStanding(request, team.id,
                               {TeamEvents::TierOf(request, team.id), hasPoints ? own->rank : 0});
  if (!hasPoints) return;
  TeamChat::Add(request, team.id,
                {.type = "GLOBAL_LEADERBOARD_REWARD",
                 .userId = "",
                 .text = "",
                 .payload = ValueMap{{"rank", own->rank}}});
  const Value config = run.Config();
  std::string prize = PrizeFor(config, own->rank);
  if (prize.empty()) return;
  const InGameMessage mail = MailFor(request, run, places, *own, prize);
  for (const TeamMember& member : team.members) {
    bool isAtLevel = Players::RecordOf(request, member.userId)["maxLevelId"].ToInt() >=
                     config["UnlockLevelId"].ToInt();
    if (isAtLevel && !request.cloud.Village().Find(member.userId, request.now))
      Mail::Send(request, member.userId, mail);
  }
}

}  // namespace

Competition Describe() { return {.getLeaderboard = GetLeaderboard}; }

int ScoreOf(const Request& request, const std::string& team) {
  for (const CalendarRun& run : Runs(request)) {
    if (run.IsRunning(request.now))
      return TeamEventTables::ScoresBetween(request, run.start, run.end)[team].points;
  }
  return 0;
}

int LatestRank(const Request& request, const std::string& team) {
  auto standing = TeamEventTables::StandingOf(request, team);
  if (standing) return standing->championshipRank;
  const auto& ranks = VillageRanks(request);
  auto found = ranks.find(team);
  return found == ranks.end() ? 0 : found->second;
}

Value Rows(const Request& request, const std::vector<TeamPlace>& places) {
  Value::List rows;
  for (const TeamPlace& place : places) {
    rows.push_back(ValueMap{
        {"userId", place.team},
        {"name", place.name},
        {"score", place.points},
        {"rank", place.rank},
        {"teamData", ValueMap{{"symbolId", place.symbolId},
                              {"latestGlobalEventRank", LatestRank(request, place.team)}}}});
  }
  return rows;
}

void Start(const Request& request, const Team& team) {
  for (const CalendarRun& run : Runs(request)) {
    if (!run.IsRunning(request.now)) continue;
    auto isNew = request.tables.Run(
        "INSERT OR IGNORE INTO championship_entries (run, team) VALUES (?, ?) RETURNING team",
        {run.Id(), team.id});
    if (!isNew.empty())
      TeamChat::Add(request, team.id,
                    {.type = "GLOBAL_LEADERBOARD_START", .userId = "", .text = ""});
  }
}

void SettleEnded(const Request& request, const Team& team) {
  std::int64_t pending = TeamLimits::Read(request.tables).RewardPendingTimeMs;
  for (const Database::Row& row : request.tables.Run(
           "SELECT run FROM championship_entries WHERE team = ? AND NOT is_settled", {team.id})) {
    auto run = request.cloud.Schedule().Find(row[0].ToText());
    if (!run || run->end + pending > request.now) continue;
    request.tables.Run("UPDATE championship_entries SET is_settled = 1 WHERE run = ? AND team = ?",
                       {row[0], team.id});
    Settle(request, *run, team);
  }
}

}  // namespace Championship
