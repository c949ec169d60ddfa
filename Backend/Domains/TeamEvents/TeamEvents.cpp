#include "Backend/Domains/TeamEvents/TeamEvents.h"

#include <algorithm>

#include "Backend/Calendar/Calendar.h"
#include "Backend/Domains/Mail.h"
#include "Backend/Domains/Startup.h"
#include "Backend/Domains/TeamEvents/Championship.h"
#include "Backend/Domains/TeamEvents/OrderDesk.h"
#include "Backend/Domains/TeamEvents/PlannedOrders.h"
#include "Backend/Domains/TeamEvents/TeamEventRecord.h"
#include "Backend/Domains/TeamEvents/TeamEventRun.h"
#include "Backend/Domains/TeamEvents/TeamEventTables.h"
#include "Backend/Domains/TeamEvents/TeamGroup.h"
#include "Backend/Domains/Teams/Neighbours/TeamDeeds.h"
#include "Backend/Domains/Teams/Neighbours/VillageTeams.h"
#include "Backend/Domains/Teams/TeamChat.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Social/Mail/InGameMessage.h"
#include "Scripts/Teams/Events/TeamPromotion.h"

namespace TeamEvents {
namespace {

using namespace TeamEventTables;

constexpr const char* ClaimOrder = "teamEventClaimTask";

void Announce(const Request& request, const std::string& team, const char* type) {
  TeamChat::Add(request, team, {.type = type, .userId = "", .text = ""});
}

// The start.

/// The team's neighbours who can fill orders.
std::vector<std::string> Helpers(const Request& request, const TeamEventRun& run,
                                 const Team& team) {
  std::vector<std::string> helpers;
  for (const TeamMember& member : team.members) {
    auto neighbour = request.cloud.Village().Find(member.userId, request.now);
    if (neighbour && neighbour->Level(request.now) >= run.data.UnlockLevelId)
      helpers.push_back(member.userId);
  }
  return helpers;
}

void PlanOrder(const Request& request, const TeamEventRun& run, const std::string& team,
               const std::string& user, const PlannedOrder& order) {
  const ValueMap which{{"eventId", run.id}, {"taskIndex", static_cast<int>(order.task)}};
  ValueMap done = which;
  done["currentProgress"] = WriteJson(run.config["Tasks"][order.task]["Objectives"]);
  TeamDeeds::Plan(request, team, {order.claimed, user, {ClaimOrder, which}});
  TeamDeeds::Plan(request, team, {order.filled, user, {"teamEventUpdateTaskProgress", done}});
}

/// The share of a large team's orders that this many helpers fill.
double ShareOf(std::size_t helpers) {
  constexpr double LargeTeam = 20;
  return std::min(1.0, static_cast<double>(helpers) / LargeTeam);
}

/// A village team has filled some orders even before it was stored.
void PlayWithNeighbours(const Request& request, const TeamEventRun& run, const Team& team,
                        int tier) {
  std::vector<std::string> helpers = Helpers(request, run, team);
  if (helpers.empty()) return;
  bool isOfVillage = VillageTeams::IsOne(team.id);
  double share = isOfVillage ? 1 : ShareOf(helpers.size());
  std::size_t turn = 0;
  for (const PlannedOrder& order : PlannedOrders::Of(run, team.id, tier, share)) {
    const std::string& user = helpers[turn++ % helpers.size()];
    if (order.claimed > request.now)
      PlanOrder(request, run, team.id, user, order);
    else if (isOfVillage)
      Fill(request, run.id, team.id,
           {.user = user,
            .task = static_cast<int>(order.task),
            .points = run.PointsOf(order.task),
            .time = std::min(order.filled, request.now)});
  }
}

/// The newcomer takes orders that a team of this size fills, but nobody has planned yet.
void PlayWithNewcomer(const Request& request, const TeamEventRun& run, const Team& team,
                      const std::string& user) {
  std::vector<std::string> helpers = Helpers(request, run, team);
  if (std::ranges::count(helpers, user) == 0) return;
  const std::vector<std::int64_t> taken = TeamDeeds::TimesOf(request, team.id, ClaimOrder);
  for (const PlannedOrder& order :
       PlannedOrders::Of(run, team.id, TierOf(request, team.id), ShareOf(helpers.size()))) {
    if (order.claimed > request.now && std::ranges::count(taken, order.claimed) == 0)
      PlanOrder(request, run, team.id, user, order);
  }
}

/// Counts members' helps from 0 again, except at the team's first event, to which a village team
/// brings some.
void ResetHelps(const Request& request, const std::string& team) {
  request.tables.Run(
      "UPDATE team_members SET lives_sent = 0 WHERE team = ?1 AND EXISTS "
      "(SELECT 1 FROM team_event_entries WHERE team = ?1)",
      {team});
}

void Start(const Request& request, const TeamEventRun& run, const Team& team) {
  ResetHelps(request, team.id);
  int tier = TierOf(request, team.id);
  AddEntry(request,
           {.run = run.id,
            .team = team.id,
            .group = TeamGroup::Join(request, run, team.id, tier),
            .tier = tier},
           run.end);
  Announce(request, team.id, "EVENT_STARTED");
  PlayWithNeighbours(request, run, team, tier);
}

// The end.

InGameMessage MailFor(const Request& request, const TeamEventRun& run, const TeamPlace& place,
                      int oldTier, int newTier) {
  InGameMessage mail;
  mail.Type = InGameMessageType::TeamEventReward;
  mail.Payload = ValueMap{{"EventId", run.id}, {"PreviousTier", oldTier}, {"NewTier", newTier}};
  const std::vector<std::string>& prizes = run.data.RankedRewards;
  bool hasPrize = place.rank <= std::ssize(prizes) && place.points > 0;
  Value reward = hasPrize ? Startup::RewardOf(request.tables, prizes[place.rank - 1]) : ValueMap();
  mail.Payload["RewardMap"] = WriteJson(reward);
  if (hasPrize) mail.Payload["rankedWinner"] = true;
  return mail;
}

void Settle(const Request& request, const TeamEventRun& run, const Entry& entry,
            const std::vector<TeamPlace>& places) {
  auto team = TeamTables::Find(request, entry.team);
  if (!team) return;
  const TeamPlace& own = *std::ranges::find(places, entry.team, &TeamPlace::team);
  TeamEventData event = run.data;
  event.Tier = entry.tier;
  event.PartitionSize = static_cast<int>(places.size());
  int newTier = TeamPromotion::Of(event, own.rank, own.points).newTier;
  SetStanding(request, entry.team, {newTier, Championship::LatestRank(request, entry.team)});
  for (const std::string& user : TeamEventRecord::RealPlayers(request, run, *team))
    Mail::Send(request, user, MailFor(request, run, own, entry.tier, newTier));
}

/// Settles all teams of a group at once, or they would not agree on their ranks.
void SettleGroup(const Request& request, const TeamEventRun& run, const std::string& group) {
  const std::vector<TeamPlace> places = TeamGroup::Places(request, run, group);
  for (const Entry& entry : EntriesOfGroup(request, group)) Settle(request, run, entry, places);
  request.tables.Run("UPDATE team_event_entries SET is_settled = 1 WHERE grouping = ?", {group});
}

void AnnounceEnds(const Request& request, const std::string& team) {
  auto ended = request.tables.Run(
      "UPDATE team_event_entries SET has_ended = 1 WHERE team = ? AND end <= ? AND NOT has_ended "
      "RETURNING run",
      {team, request.now});
  if (!ended.empty()) Announce(request, team, "EVENT_ENDED");
}

void SettleEnded(const Request& request, const std::string& team) {
  std::int64_t pending = TeamLimits::Read(request.tables).RewardPendingTimeMs;
  for (const Database::Row& row :
       request.tables.Run("SELECT run, grouping FROM team_event_entries "
                          "WHERE team = ? AND NOT is_settled AND end <= ?",
                          {team, request.now - pending})) {
    if (auto run = TeamEventRun::Find(request, row[0].ToText()))
      SettleGroup(request, *run, row[1].ToText());
  }
}

// Hooks.

void MoveEnd(const Request& request, const CalendarRun& run) {
  request.tables.Run("UPDATE team_event_entries SET end = ? WHERE run = ? AND NOT is_settled",
                     {run.end, run.Id()});
}

void AddToStartupRecord(const Request& request, Value& record) {
  record["teamEventConfig"] = TeamEventRecord::Of(request);
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM held_orders WHERE user = ?", {request.userId});
  // The team keeps their points, as those of others who have left.
  request.tables.Run("UPDATE filled_orders SET user = '' WHERE user = ?", {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "team events",
      .tables = Steps(),
      .functions = OrderDesk::Functions(),
      .competitions = {{Championship::Family, Championship::Describe()}},
      .onRun = MoveEnd,
      .addToStartupRecord = AddToStartupRecord,
      .forget = Forget,
  };
}

void End(const Request& request, const Team& team) {
  AnnounceEnds(request, team.id);
  SettleEnded(request, team.id);
  Championship::SettleEnded(request, team);
}

void KeepUp(const Request& request, const Team& team) {
  End(request, team);
  auto running = TeamEventRun::Running(request);
  if (running && !FindEntry(request, running->id, team.id)) Start(request, *running, team);
  Championship::Start(request, team);
}

void OnNeighbourJoined(const Request& request, const Team& team, const std::string& user) {
  auto running = TeamEventRun::Running(request);
  if (running && !VillageTeams::IsOne(team.id) && FindEntry(request, running->id, team.id))
    PlayWithNewcomer(request, *running, team, user);
}

bool Concerns(const CalendarRun& run) {
  return run.Family() == TeamEventRun::Family || run.Family() == Championship::Family;
}

std::int64_t NextTurn(const Request& request) {
  std::int64_t pending = TeamLimits::Read(request.tables).RewardPendingTimeMs;
  std::int64_t next = request.now + TimeSpan::Days(7).milliseconds;
  for (const CalendarRun& run : request.cloud.Schedule().Between(request.now - pending, next)) {
    if (!Concerns(run)) continue;
    for (std::int64_t turn : {run.start, run.end, run.end + pending}) {
      if (turn > request.now) next = std::min(next, turn);
    }
  }
  return next;
}

Scores ScoresOf(const Request& request, const Team& team) {
  Scores scores;
  auto run = TeamEventRun::Latest(request);
  if (!run) return scores;
  auto add = [&](const std::string& user, int points) {
    if (!team.Has(user)) return;
    scores.team += points;
    scores.byMember[user] += points;
  };
  if (FindEntry(request, run->id, team.id)) {
    for (const FilledOrder& order : FilledOrders(request, run->id, team.id))
      add(order.user, order.points);
  } else if (VillageTeams::IsOne(team.id)) {
    std::size_t turn = 0;
    for (const PlannedOrder& order : PlannedOrders::Of(*run, team.id, TierOf(request, team.id))) {
      const TeamMember& member = team.members[turn++ % team.members.size()];
      if (order.filled <= request.now) add(member.userId, run->PointsOf(order.task));
    }
  }
  return scores;
}

int TierOf(const Request& request, const std::string& team) {
  if (auto standing = StandingOf(request, team)) return standing->tier;
  auto run = TeamEventRun::Latest(request);
  return run && VillageTeams::IsOne(team) ? PlannedOrders::FirstTier(team, run->data.MaxTier) : 0;
}

}  // namespace TeamEvents
