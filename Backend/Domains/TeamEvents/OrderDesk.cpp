/*
 * Lets a team member claim an order of an event, give it up or turn it in. Each of these calls
 * first builds a Visit, which loads the caller's team, the event and the orders, and refuses
 * callers without a team or a known event. The call then makes its checks, writes through
 * TeamEventTables and answers with a fresh record. Turning in also posts to the chat and mails
 * rewards. A Visit is a snapshot: what a call writes does not show in its `held` and `filled`.
 */
#include "Backend/Domains/TeamEvents/OrderDesk.h"

#include <algorithm>

#include "Backend/Domains/Mail.h"
#include "Backend/Domains/TeamEvents/TeamEventRecord.h"
#include "Backend/Domains/TeamEvents/TeamEventRun.h"
#include "Backend/Domains/Teams/TeamChat.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/Arguments.h"
#include "Backend/Server/CloudFunctions.h"
#include "Engine/Data/Json.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace OrderDesk {
namespace {

using namespace TeamEventTables;

void RefuseUnless(bool isRight, StatusCode status) {
  if (!isRight) throw Refusal{status};
}

void RefuseIf(bool isTrue, const char* code) {
  if (isTrue) throw Refusal::WithCode(code);
}

/// What a call about orders needs: the caller's team, its event and its orders.
struct Visit {
  explicit Visit(const Request& visitor) : request(visitor) {
    auto own = TeamTables::OfMember(request, request.userId);
    RefuseIf(!own, "user_no_team");
    team = *std::move(own);
    run = TeamEventRun::Find(request, Arguments(request).Text("eventId"));
    RefuseUnless(run != nullptr, StatusCode::NotFound);
    held = HeldOrders(request, run->id, team.id);
    for (const FilledOrder& order : FilledOrders(request, run->id, team.id)) {
      if (order.user == request.userId) filled.push_back(order.task);
    }
  }

  /// Null if the caller holds no order.
  const HeldOrder* Own() const {
    // `held` leaves out orders that have run out, so an expired order counts as none here.
    auto own = std::ranges::find(held, request.userId, &HeldOrder::user);
    return own == held.end() ? nullptr : &*own;
  }
  int Task() const {
    int task = Arguments(request).Number("taskIndex");
    // Keeps the later uses of `Tasks[task]` within bounds.
    RefuseUnless(0 <= task && task < std::ssize(run->data.Tasks), StatusCode::InvalidArgument);
    return task;
  }
  void RefuseIfOver() const {
    RefuseIf(request.now >= run->end, "task_expired");
    // RewardFlags relies on this check when it dereferences the entry.
    RefuseUnless(FindEntry(request, run->id, team.id).has_value(), StatusCode::FailedPrecondition);
  }

  const Request& request;
  Team team;
  std::shared_ptr<const TeamEventRun> run;
  std::vector<HeldOrder> held;
  std::vector<int> filled;  ///< by the caller
};

/// Neighbours read no reply.
Value Reply(const Request& request) {
  return request.userId.starts_with(Neighbour::IdPrefix) ? Value() : TeamEventRecord::Of(request);
}

/// Orders beyond the free ones must have been paid for.
bool MayTakeAnother(const Visit& visit) {
  const TeamEventData& event = visit.run->data;
  int count = static_cast<int>(visit.filled.size());
  bool isPaid = Arguments(visit.request).FlagIfAny("extraCostPaid").value_or(false);
  bool hasLimit = event.MaxExtraTasksPerUser >= 0;
  // With 6 free orders and 2 extra ones, counts of 0 to 5 are free, 6 and 7 need the payment flag,
  // and 8 is refused. A negative extra limit means that paid orders have no limit.
  return count < event.MaxTasksPerUser ||
         (isPaid && (!hasLimit || count < event.MaxTasksPerUser + event.MaxExtraTasksPerUser));
}

Value Claim(const Request& request) {
  const Visit visit(request);
  int task = visit.Task();
  visit.RefuseIfOver();
  const HeldOrder* own = visit.Own();
  // A repeated claim writes nothing, so it does not extend the time limit.
  if (own && own->task == task) return Reply(request);
  auto enrolled = TeamEventRecord::Enrolled(request, *visit.run, visit.team);
  RefuseUnless(!own && MayTakeAnother(visit) && std::ranges::count(enrolled, request.userId) > 0 &&
                   visit.run->IsAtLevel(request, request.userId),
               StatusCode::FailedPrecondition);
  RefuseIf(std::ranges::count(visit.held, task, &HeldOrder::task) > 0, "already_claimed");
  // `1000LL` makes the product 64 bits wide. A limit of 7200 seconds gives 7,200,000 ms; without a
  // limit, `expires` becomes 0, which HeldOrders reads as no expiry.
  std::int64_t limit = visit.run->data.Tasks[task].TimeLimitSeconds * 1000LL;
  Hold(request, visit.run->id, visit.team.id,
       {.user = request.userId, .task = task, .expires = limit > 0 ? request.now + limit : 0});
  return Reply(request);
}

Value Abandon(const Request& request) {
  const Visit visit(request);
  // Needs no held order: if there is none, the delete matches no row.
  Release(request, visit.run->id);
  return Reply(request);
}

// Turning in.

bool IsFilled(const TeamEventTask& order, const Value& progress) {
  return std::ranges::all_of(order.Objectives, [&](const auto& objective) {
    return progress[objective.first].ToInt() >= objective.second;
  });
}

// `filled` was read before this order was stored, hence the one added to the count: after two
// earlier orders, the message says 3.
void Tell(const Visit& visit, int task, int points) {
  const TeamEventData& event = visit.run->data;
  TeamChat::Add(
      visit.request, visit.team.id,
      {.type = "TASK_COMPLETED",
       .userId = visit.request.userId,
       .text = "",
       .payload = ValueMap{{"taskIndex", task},
                           {"eventId", visit.run->id},
                           {"icon", event.Tasks[task].Icon},
                           {"points", points},
                           {"maxTasksPerUser", event.MaxTasksPerUser},
                           {"completedTasks", static_cast<int>(visit.filled.size()) + 1}}});
}

/// The team's flags by their points, the nearest first.
std::vector<std::pair<int, std::string>> FlagsOf(const TeamEventData& event) {
  std::vector<std::pair<int, std::string>> flags;
  for (const auto& [bundle, points] : event.RewardsByThreshold) flags.emplace_back(points, bundle);
  // The entry keeps a bare count of flags, so their order must come out the same in each call.
  // Equal points are settled by the bundle's id.
  std::ranges::sort(flags);
  return flags;
}

/// Rewards each flag that the team has passed, once per event.
void RewardFlags(const Visit& visit) {
  const Request& request = visit.request;
  Entry entry = *FindEntry(request, visit.run->id, visit.team.id);
  const auto flags = FlagsOf(visit.run->data);
  // Read afresh, so that the order just stored counts. With flags at 100, 250 and 600, one of them
  // already rewarded and 620 points, the loop mails flags 1 and 2 and stores 3. The count cannot
  // fall, even if the score does.
  int points = TeamEventTables::ScoreOf(request, visit.run->id, visit.team.id).points;
  int passed = entry.flags;
  for (; passed < std::ssize(flags) && flags[passed].first <= points; ++passed) {
    InGameMessage mail;
    mail.Type = InGameMessageType::TeamEventReward;
    mail.Payload = ValueMap{{"EventId", visit.run->id},
                            {"BundleId", flags[passed].second},
                            {"ThresholdReward", passed}};
    for (const std::string& user : TeamEventRecord::RealPlayers(request, *visit.run, visit.team))
      Mail::Send(request, user, mail);
  }
  SetFlags(request, entry, passed);
}

Value TurnIn(const Request& request) {
  const Visit visit(request);
  int task = visit.Task();
  const Value progress = ParseJson(Arguments(request).Text("currentProgress"));
  const HeldOrder* own = visit.Own();
  // A second call for the order turned in last gets the record again and no refusal, even after
  // the event's end. IsLate tells this from a caller who took the same order once more and let it
  // run out; that one goes on to be refused.
  bool isRepeated = !own && !visit.filled.empty() && visit.filled.back() == task &&
                    !IsLate(request, visit.run->id);
  if (isRepeated) return Reply(request);
  visit.RefuseIfOver();
  RefuseIf(!own || own->task != task, "task_expired");
  RefuseUnless(IsFilled(visit.run->data.Tasks[task], progress), StatusCode::InvalidArgument);
  int points = visit.run->PointsOf(task);
  Release(request, visit.run->id);
  Fill(request, visit.run->id, visit.team.id,
       {.user = request.userId, .task = task, .points = points, .time = request.now});
  Tell(visit, task, points);
  RewardFlags(visit);
  return Reply(request);
}

}  // namespace

// `TeamEventRecord::Of` is entered without a Visit, so it also answers callers who have no team.
std::map<std::string, Domain::Function> Functions() {
  return {{"teamEventGetData", TeamEventRecord::Of},
          {"teamEventClaimTask", Claim},
          {"teamEventUpdateTaskProgress", TurnIn},
          {"teamEventAbandonTask", Abandon}};
}

}  // namespace OrderDesk
