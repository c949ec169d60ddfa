/*
 * Ranks teams by what they earn in the weekly events of a championship and rewards them after its
 * end. Start enters a team; SettleEnded later finds its entries that are due and passes them to
 * Settle, which stores the rank, posts it in the team chat and mails the prize. The rankings rest
 * on Scores, which adds up stored orders week by week and falls back on planned orders for village
 * teams. They are worked out anew when asked for, save the ranks of the latest ended championship,
 * which stay in statics until another one ends or a reset clears them.
 */
#include "Backend/Domains/TeamEvents/Championship.h"

#include <algorithm>
#include <map>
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
#include "Engine/Core/Reset.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace Championship {
namespace {

using TeamEventTables::Score;

// A championship that ended longer ago drops out of Runs, and LatestRanks then has no ranks to
// offer.
constexpr std::int64_t LongestAgo = TimeSpan::Days(35).milliseconds;

/// Championships that are on, or have ended within the last weeks.
std::vector<CalendarRun> Runs(const Request& request) {
  auto runs = request.cloud.Schedule().Between(request.now - LongestAgo, request.now);
  std::erase_if(runs, [](const CalendarRun& run) { return run.Family() != Family; });
  return runs;
}

/// The points of teams in a championship by now.
class Scores {
 public:
  // The end itself is outside the championship, so time stops one millisecond before it. An event
  // that starts at that very moment would otherwise count as a further week.
  Scores(const Request& request, const CalendarRun& championship)
      : _time(std::min(request.now, championship.end - 1)),
        _weeks(TeamEventRun::Between(request, championship.start, _time)) {
    for (const auto& week : _weeks)
      _played.push_back(TeamEventTables::ScoresIn(request, week->id, _time));
  }

  /// In weeks without a real player in the team, the neighbours' planned orders count.
  Score Of(const std::string& team) const {
    Score score;
    for (std::size_t i = 0; i < _weeks.size(); ++i) {
      auto played = _played[i].find(team);
      // ScoresIn lists every team with an entry for the week, even one that has filled nothing;
      // such a team gets 0 and no planned points. A village team with 300 played points in one
      // week and 120 planned in the next has 420.
      if (played == _played[i].end()) {
        score.points += Planned(*_weeks[i], team);
      } else {
        score.points += played->second.points;
        score.reached = std::max(score.reached, played->second.reached);
      }
    }
    return score;
  }

 private:
  int Planned(const TeamEventRun& week, const std::string& team) const {
    if (!VillageTeams::IsOne(team)) return 0;
    int tier = PlannedOrders::FirstTier(team, week.data.MaxTier);
    return PlannedOrders::PointsBy(_time, week, team, tier);
  }

  // Declared before `_weeks`, whose initialiser reads it.
  std::int64_t _time;
  std::vector<std::shared_ptr<const TeamEventRun>> _weeks;
  std::vector<std::map<std::string, Score>> _played;  // in each week, by team
};

std::vector<TeamPlace> Places(const Request& request, const CalendarRun& run) {
  constexpr std::size_t Most = 500;
  const Scores scores(request, run);
  std::vector<TeamPlace> places;
  auto add = [&](const std::string& id, const std::string& name, const std::string& symbolId) {
    Score score = scores.Of(id);
    places.push_back({id, name, symbolId, score.points, score.reached});
  };
  // Stored teams go first, so that a village team with a row in `teams` is added once, under its
  // stored name and symbol.
  for (const Database::Row& row : request.tables.Run("SELECT id, name, symbol FROM teams"))
    add(row[0].ToText(), row[1].ToText(), row[2].ToText());
  for (const Team& team : VillageTeams::Outlines(request)) {
    if (std::ranges::count(places, team.id, &TeamPlace::team) == 0)
      add(team.id, team.name, team.symbolId);
  }
  // Ranks are given over the whole field before the cut. A team beyond the first 500 then has no
  // place at all, and Settle treats it like one without points.
  TeamGroup::Rank(places);
  places.resize(std::min(places.size(), Most));
  return places;
}

/// Ranks by team in the latest championship that has ended; kept, because boards ask for each row.
const std::map<std::string, int>& LatestRanks(const Request& request) {
  static std::string known;
  static std::map<std::string, int> ranks;
  static const Reset reset([] {
    known.clear();
    ranks.clear();
  });
  std::vector<CalendarRun> runs = Runs(request);
  std::erase_if(runs, [&](const CalendarRun& run) { return run.end > request.now; });
  std::string latest = runs.empty() ? "" : runs.back().Id();
  // Compares championships by id alone, so a ranking once made stays as it is, whatever changes in
  // the teams, until the id changes.
  if (std::exchange(known, latest) == latest) return ranks;
  ranks.clear();
  if (runs.empty()) return ranks;
  for (const TeamPlace& place : Places(request, runs.back())) ranks[place.team] = place.rank;
  return ranks;
}

/// Empty before the championship starts.
Value GetLeaderboard(const Request& request, const CalendarRun& run) {
  return ValueMap{{"leaderboard", run.start > request.now ? Value(Value::List())
                                                          : Rows(request, Places(request, run))}};
}

// The end.

InGameMessage MailFor(const Request& request, const CalendarRun& run,
                      const std::vector<TeamPlace>& places, const TeamPlace& own,
                      const std::string& bundle) {
  constexpr std::size_t Top = 5;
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
  // Takes the first prize whose threshold the rank does not exceed, so the prizes must be listed
  // from the best rank down. With thresholds 1, 10 and 100, rank 7 passes over 1 and takes 10, and
  // rank 101 gets none.
  for (const Value& prize : config["RewardBundles"].Items()) {
    if (rank <= prize["Threshold"].ToInt()) return prize["BundleId"].ToText();
  }
  return "";
}

void Settle(const Request& request, const CalendarRun& run, const Team& team) {
  const std::vector<TeamPlace> places = Places(request, run);
  auto own = std::ranges::find(places, team.id, &TeamPlace::team);
  bool hasPoints = own != places.end() && own->points > 0;
  // Stored even without points: the rank of 0 then replaces that of an earlier championship. It
  // also has to come before MailFor, whose rows ask LatestRank and so show this team's new rank.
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
    // Members below the level and those found in the village get no mail; the chat message has
    // gone to the team regardless.
    if (isAtLevel && !request.cloud.Village().Find(member.userId, request.now))
      Mail::Send(request, member.userId, mail);
  }
}

}  // namespace

Competition Describe() { return {.getLeaderboard = GetLeaderboard}; }

int ScoreOf(const Request& request, const std::string& team) {
  for (const CalendarRun& run : Runs(request)) {
    if (run.IsRunning(request.now)) return Scores(request, run).Of(team).points;
  }
  return 0;
}

int LatestRank(const Request& request, const std::string& team) {
  auto standing = TeamEventTables::StandingOf(request, team);
  // A stored standing decides even when its rank is 0. The computed ranks are for teams that have
  // none.
  if (standing) return standing->championshipRank;
  const auto& ranks = LatestRanks(request);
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
    // RETURNING yields a row only when the insert took place, so repeated calls announce the start
    // once. SettleEnded works from these entries: without one, a team gets no reward.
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
    // With a pending time of one hour, a championship that ends at 10:00 is settled from 11:00 on.
    // A run that the schedule does not find stays unsettled.
    if (!run || run->end + pending > request.now) continue;
    // Marked before the rewards go out, so that the query above does not return this entry again.
    request.tables.Run("UPDATE championship_entries SET is_settled = 1 WHERE run = ? AND team = ?",
                       {row[0], team.id});
    Settle(request, *run, team);
  }
}

}  // namespace Championship
