#include "Backend/Domains/Leagues/Leagues.h"

#include <algorithm>

#include "Backend/Calendar/CalendarRun.h"
#include "Backend/Domains/Leagues/LeagueKind.h"
#include "Backend/Domains/Leagues/Partition.h"
#include "Backend/Domains/Mail.h"
#include "Backend/Domains/Startup.h"
#include "Engine/Data/Json.h"
#include "Scripts/LiveEvents/Leagues/LeagueZones.h"

namespace Leagues {
namespace {

int TierOf(const Request& request) {
  return request.tables.First("SELECT tier FROM league_tiers WHERE user = ?", {request.userId})
      .ToInt();
}

void SetTier(const Request& request, const std::string& userId, int tier) {
  request.tables.Run("INSERT OR REPLACE INTO league_tiers VALUES (?, ?)", {userId, tier});
}

/// Does not check whether the player has qualified: the record may still be on its way.
Partition Enter(const Request& request, const CalendarRun& run) {
  if (auto own = Partition::Find(request, run.Id())) return *own;
  if (!run.IsRunning(request.now)) throw Refusal{StatusCode::FailedPrecondition};
  bool hasTiers = LeagueKind::Of(run.Family())->HasTiers();
  return Partition::Join(request, run, hasTiers ? TierOf(request) : 0);
}

Value GetPartitionId(const Request& request, const CalendarRun& run) {
  return ValueMap{{"partitionId", Enter(request, run).Id()}};
}

Value PostScore(const Request& request, const CalendarRun& run) {
  if (!run.IsRunning(request.now)) throw Refusal{StatusCode::FailedPrecondition};
  Partition partition = Enter(request, run);
  int points = request.data["score"].ToInt(-1);
  if (!partition.Kind().CanPost(partition.Config(), points))
    throw Refusal{StatusCode::InvalidArgument};
  partition.AddScore(request, points);
  return partition.Leaderboard(request);
}

/// Players see only their own partition.
Value GetLeaderboard(const Request& request, const CalendarRun& run) {
  std::string asked = request.data["PARTITION_ID"].ToText();
  auto own = Partition::Find(request, run.Id());
  if (!own || (!asked.empty() && asked != own->Id()))
    return ValueMap{{"PartitionId", ""}, {"Leaderboard", Value::List()}};
  return own->Leaderboard(request);
}

/// The game forgets the scores of an ended event, so they are kept here.
void CopyScores(const Request& request) {
  for (const Partition& partition : Partition::Running(request)) {
    const Value& eventData = request.data["activeEvents"][partition.Event()];
    if (auto score = partition.Kind().ScoreIn(partition.Config(), eventData))
      partition.SetScore(request, *score);
  }
}

// The end of a league.

int TierAfter(const Partition& partition, const Standing& own, const Standing& last, int rowCount) {
  LeagueZones zones = LeagueZones::OfTier(partition.Tier());
  zones.FitTo(partition.Size(), rowCount);
  LeagueZone zone = zones.Of(own.rank, last.rank, rowCount);
  return partition.Tier() + (zone == LeagueZone::Up) - (zone == LeagueZone::Down);
}

InGameMessage MailFor(const Request& request, const Partition& partition, const Standing& own,
                      int newTier) {
  std::string prize =
      partition.Kind().Prizes(partition.Config(), partition.Tier())[own.rank - 1].ToText();
  Value reward = prize.empty() ? ValueMap() : Startup::RewardOf(request.tables, prize);
  InGameMessage mail;
  mail.Payload = ValueMap{{"EventId", partition.Event()},
                          {"PartitionId", partition.Id()},
                          {"RewardMap", WriteJson(reward)}};
  if (partition.Kind().HasTiers()) {
    mail.Payload["PreviousTier"] = partition.Tier();
    mail.Payload["NewTier"] = newTier;
    mail.Payload["PartitionSize"] = partition.Size();
  } else {
    mail.Payload["Rank"] = own.rank;
    mail.Payload["BundleId"] = prize;
  }
  partition.Kind().Complete(mail, partition.Config());
  return mail;
}

/// Ends the partition for all its players when the first of them comes back. Players who have not
/// qualified keep their tier, get no mail and leave: the final list must not change when their
/// records do.
void Settle(const Request& request, const Partition& partition) {
  std::vector<Standing> standings = partition.Standings(request);
  for (const std::string& userId : partition.RealPlayers(request)) {
    auto own = std::ranges::find(standings, userId, &Standing::userId);
    if (own == standings.end()) {
      partition.Remove(request, userId);
      continue;
    }
    int newTier = TierAfter(partition, *own, standings.back(), static_cast<int>(standings.size()));
    if (partition.Kind().HasTiers()) SetTier(request, userId, newTier);
    Mail::Send(request, userId, MailFor(request, partition, *own, newTier));
  }
  partition.MarkSettled(request);
}

void SettleEnded(const Request& request) {
  for (const Partition& partition : Partition::Unsettled(request)) Settle(request, partition);
}

void AddToStartupRecord(const Request& request, Value& record) {
  record["leagueTier"] = TierOf(request);
}

void SetUp(const Request& request) {
  SetTier(request, request.userId, request.data["leagueTier"].ToInt());
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM partition_members WHERE user = ?", {request.userId});
  request.tables.Run("DELETE FROM league_tiers WHERE user = ?", {request.userId});
}

}  // namespace

std::map<std::string, int> Trophies(const Request& request) {
  std::map<std::string, int> trophies;
  for (const Partition& partition : Partition::Running(request, "leagueEventConfig")) {
    for (const Standing& player : partition.Standings(request))
      trophies[player.userId] = player.score;
  }
  return trophies;
}

Domain Describe() {
  const Competition league{
      .getPartitionId = GetPartitionId, .postScore = PostScore, .getLeaderboard = GetLeaderboard};
  Database::Steps tables = Partition::Tables();
  tables.push_back("CREATE TABLE league_tiers (user TEXT PRIMARY KEY, tier INTEGER)");
  return {
      .name = "leagues",
      .tables = tables,
      .competitions = {{"collectionLeagueEventConfig", league},
                       {"infiniteStreakLeagueEventConfig", league},
                       {"leagueEventConfig", league}},
      .catchUp = SettleEnded,
      .onRun = Partition::MoveEnd,
      .onSync = CopyScores,
      .addToStartupRecord = AddToStartupRecord,
      .setUp = SetUp,
      .forget = Forget,
  };
}

}  // namespace Leagues
