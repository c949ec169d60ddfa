#include "Backend/Domains/Leagues/Partition.h"

#include <algorithm>

#include "Backend/Calendar/CalendarRun.h"
#include "Backend/Domains/Leagues/LeagueKind.h"
#include "Backend/Domains/Players.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/LiveEvents/Leagues/LeagueZones.h"

namespace {

constexpr int UsualSize = 25;
/// Neighbours started up to this long before the first player.
constexpr std::int64_t HeadStartMs = TimeSpan::Hours(12).milliseconds;

/// How many levels a neighbour wins at a sitting, on average. A player who wins three a day rises
/// from the lowest tier in one of three leagues. Leagues without tiers use the lowest tier's pace.
constexpr double PaceOfLowestTier = 1.35, PaceOfATier = 0.55;
constexpr const char* Pace = "NeighbourPace";

int SizeIn(const Value& config) { return config["PartitionSize"].ToInt(UsualSize); }

int TierOf(const Neighbour& neighbour) {
  return static_cast<int>(neighbour.DiceFor("league tier").Range(0, LeagueZones::TopTier + 1));
}

/// Ids of neighbours who have reached the league's level and, if it has tiers, play in this one.
Value Invite(const Request& request, const LeagueKind& kind, const Value& config, int tier,
             Dice dice) {
  std::vector<Neighbour> village = request.cloud.Village().All(request.now);
  Value::List invited;
  while (!village.empty() && std::ssize(invited) < SizeIn(config)) {
    std::swap(village[dice.Range(0, std::ssize(village))], village.back());
    const Neighbour& neighbour = village.back();
    if ((!kind.HasTiers() || TierOf(neighbour) == tier) &&
        neighbour.Level(request.now) >= config["UnlockLevelId"].ToInt())
      invited.push_back(neighbour.Id());
    village.pop_back();
  }
  return invited;
}

}  // namespace

Database::Steps Partition::Tables() {
  return {R"(CREATE TABLE partitions (
               id TEXT PRIMARY KEY, event TEXT, family TEXT, tier INTEGER, since INTEGER,
               end INTEGER, config TEXT, neighbours TEXT, settled INTEGER DEFAULT 0);
             CREATE INDEX partitions_of_event ON partitions (event);
             CREATE TABLE partition_members (
               user TEXT, partition TEXT, score INTEGER DEFAULT 0, PRIMARY KEY (user, partition));
             CREATE INDEX members_of_partition ON partition_members (partition))"};
}

Partition::Partition(const Database::Row& row)
    : _id(row[0].ToText()),
      _event(row[1].ToText()),
      _kind(LeagueKind::Of(row[2].ToText())),
      _tier(row[3].ToInt()),
      _since(row[4].ToLong()),
      _end(row[5].ToLong()),
      _config(ParseJson(row[6].ToText())),
      _neighbours(ParseJson(row[7].ToText())) {}

int Partition::Size() const { return SizeIn(_config); }

// Members.

std::vector<Partition> Partition::Where(const Request& request, const char* condition,
                                        Value parameter) {
  std::string sql = std::string(
                        "SELECT partitions.* FROM partition_members JOIN partitions "
                        "ON id = partition WHERE user = ? AND ") +
                    condition;
  std::vector<Partition> partitions;
  for (const Database::Row& row : request.tables.Run(sql.c_str(), {request.userId, parameter}))
    partitions.push_back(Partition(row));
  return partitions;
}

std::optional<Partition> Partition::Find(const Request& request, const std::string& event) {
  std::vector<Partition> found = Where(request, "event = ?", event);
  return found.empty() ? std::nullopt : std::optional(std::move(found[0]));
}

std::vector<Partition> Partition::Running(const Request& request) {
  return Where(request, "end > ?", request.now);
}

std::vector<Partition> Partition::Running(const Request& request, const std::string& family) {
  std::vector<Partition> partitions;
  for (const Database::Row& row : request.tables.Run(
           "SELECT * FROM partitions WHERE family = ? AND end > ?", {family, request.now}))
    partitions.push_back(Partition(row));
  return partitions;
}

std::vector<Partition> Partition::Unsettled(const Request& request) {
  return Where(request, "end <= ? AND NOT settled ORDER BY end", request.now);
}

Partition Partition::Join(const Request& request, const CalendarRun& run, int tier) {
  auto open = request.tables.Run(
      "SELECT * FROM partitions WHERE event = ? AND tier = ? ORDER BY rowid DESC LIMIT 1",
      {run.Id(), tier});
  bool hasRoom = !open.empty() &&
                 std::ssize(Partition(open[0]).RealPlayers(request)) < Partition(open[0]).Size();
  Partition partition = hasRoom ? Partition(open[0]) : Open(request, run, tier);
  request.tables.Run("INSERT INTO partition_members (user, partition) VALUES (?, ?)",
                     {request.userId, partition._id});
  return partition;
}

Partition Partition::Open(const Request& request, const CalendarRun& run, int tier) {
  int number =
      request.tables.First("SELECT COUNT(*) FROM partitions WHERE event = ?", {run.Id()}).ToInt();
  std::string id = Format("{0}_{1}", run.Id(), number + 1);
  const LeagueKind& kind = *LeagueKind::Of(run.Family());
  Value config = run.Config();
  config[Pace] = PaceOfLowestTier + tier * PaceOfATier;
  Value neighbours = Invite(request, kind, config, tier, Dice().For(id));
  auto row = request.tables.Run(
      "INSERT INTO partitions (id, event, family, tier, since, end, config, neighbours) "
      "VALUES (?, ?, ?, ?, ?, ?, ?, ?) RETURNING *",
      {id, run.Id(), run.Family(), tier, std::max(run.start, request.now - HeadStartMs), run.end,
       WriteJson(config), WriteJson(neighbours)});
  return Partition(row.at(0));
}

std::vector<std::string> Partition::RealPlayers(const Request& request) const {
  std::vector<std::string> users;
  for (const Database::Row& row : request.tables.Run(
           "SELECT user FROM partition_members WHERE partition = ? ORDER BY rowid", {_id}))
    users.push_back(row[0].ToText());
  return users;
}

void Partition::Remove(const Request& request, const std::string& userId) const {
  request.tables.Run("DELETE FROM partition_members WHERE user = ? AND partition = ?",
                     {userId, _id});
}

// Scores.

void Partition::SetScore(const Request& request, int score) const {
  request.tables.Run("UPDATE partition_members SET score = ? WHERE user = ? AND partition = ?",
                     {score, request.userId, _id});
}

void Partition::AddScore(const Request& request, int points) const {
  request.tables.Run(
      "UPDATE partition_members SET score = score + ? WHERE user = ? AND partition = ?",
      {points, request.userId, _id});
}

void Partition::MarkSettled(const Request& request) const {
  request.tables.Run("UPDATE partitions SET settled = 1 WHERE id = ?", {_id});
}

void Partition::MoveEnd(const Request& request, const CalendarRun& run) {
  request.tables.Run("UPDATE partitions SET end = ? WHERE event = ? AND NOT settled",
                     {run.end, run.Id()});
}

/// Grows with the tier. A partition from before there was a pace keeps the ranks that it has shown.
int Partition::WinsAtSitting(Dice& dice) const {
  constexpr int MostWins = 5;
  const Value& pace = _config[Pace];
  return pace.IsNone() ? _tier + 1 + static_cast<int>(dice.Range(0, MostWins))
                       : static_cast<int>(pace.ToReal() * 2 * dice.Share() + dice.Share());
}

int Partition::ScoreOf(const Neighbour& neighbour, std::int64_t now) const {
  int score = _kind->FirstScore(_config);
  for (Sitting& sitting : neighbour.Sittings(_since, std::min(now, _end))) {
    int wins = WinsAtSitting(sitting.dice);
    score += _kind->ScoreOfWins(_config, wins, sitting.dice);
  }
  return score;
}

/// Points are proof enough, even if the record has lost the event.
bool Partition::IsRanked(const Request& request, const Standing& player) const {
  return player.score > 0 ||
         _kind->IsRanked(Players::RecordOf(request, player.userId)["activeEvents"][_event]);
}

std::vector<Standing> Partition::Standings(const Request& request) const {
  std::vector<Standing> standings;
  for (const Database::Row& row : request.tables.Run(
           "SELECT user, score FROM partition_members WHERE partition = ? ORDER BY rowid", {_id})) {
    Standing player{row[0].ToText(), row[1].ToInt()};
    if (IsRanked(request, player)) standings.push_back(player);
  }
  for (const Value& id : _neighbours.Items()) {
    if (std::ssize(standings) >= Size()) break;
    if (auto neighbour = request.cloud.Village().Find(id.ToText(), request.now))
      standings.push_back({id.ToText(), ScoreOf(*neighbour, request.now)});
  }
  std::ranges::stable_sort(standings, std::greater(), &Standing::score);
  for (std::size_t i = 0; i < standings.size(); ++i) {
    bool sharesRank = i > 0 && standings[i].score == standings[i - 1].score;
    standings[i].rank = sharesRank ? standings[i - 1].rank : static_cast<int>(i) + 1;
  }
  return standings;
}

Value Partition::Leaderboard(const Request& request) const {
  Value::List rows;
  for (const Standing& standing : Standings(request)) {
    const Value profile = Players::ProfileIn(Players::RecordOf(request, standing.userId));
    ValueMap row{{"UserId", standing.userId},
                 {"Rank", standing.rank},
                 {"Score", standing.score},
                 {"Name", profile["playerName"].ToText()},
                 {"Level", profile["maxLevelId"].ToInt()}};
    for (const char* member :
         {"playerIcon", "playerIconId", "FacebookId", "PremiumBakingPassExpirationTimeMs"}) {
      if (!profile[member].IsNone()) row[member] = profile[member];
    }
    rows.push_back(std::move(row));
  }
  return ValueMap{{"PartitionId", _id}, {"Leaderboard", std::move(rows)}};
}
