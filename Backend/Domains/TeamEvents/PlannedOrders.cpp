/*
 * Works out which orders a team's neighbours fill in an event, with nothing stored. The dice
 * depend on the event and the team, so calls with the same arguments roll the same plan, and
 * PointsBy can add up its points for a given moment.
 */
#include "Backend/Domains/TeamEvents/PlannedOrders.h"

#include <algorithm>
#include <cmath>

#include "Backend/Domains/TeamEvents/TeamEventRun.h"
#include "Backend/Neighbours/Dice.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace PlannedOrders {
namespace {

constexpr double InLowestTier = 14, MoreInNextTier = 7;  // orders in one event
/// Neighbours plan for an event of this length even if the makers move its end, or the orders that
/// they have filled so far would change.
constexpr std::int64_t UsualLength = TimeSpan::Days(6).milliseconds;
constexpr std::int64_t ShortestHold = TimeSpan::Minutes(40).milliseconds,
                       LongestHold = TimeSpan::Hours(8).milliseconds;

}  // namespace

std::vector<PlannedOrder> Of(const TeamEventRun& run, const std::string& teamId, int tier,
                             double share) {
  Dice dice = Dice().For(run.id).For(teamId);
  double zeal = std::lerp(0.5, 1.5, dice.Share());
  // In tier 2, with a zeal of 1.25 and a full share, (14 + 14) * 1.25 gives 35 orders.
  auto count = static_cast<std::size_t>((InLowestTier + MoreInNextTier * tier) * zeal * share);
  std::vector<PlannedOrder> orders(run.data.Tasks.empty() ? 0 : count);
  for (PlannedOrder& order : orders) {
    order.task = dice.Range(0, std::ssize(run.data.Tasks));
    std::int64_t limit = run.data.Tasks[order.task].TimeLimitSeconds * 1000LL;
    std::int64_t hold = dice.Range(ShortestHold, limit > 0 ? limit : LongestHold);
    // Leaves room for the hold, so that the order is filled within the usual length.
    order.claimed = dice.Range(run.start, run.start + UsualLength - hold);
    order.filled = order.claimed + hold;
  }
  // Dropped after all the rolls, so that a shorter event leaves the remaining orders as they were.
  std::erase_if(orders, [&](const PlannedOrder& order) { return order.filled > run.end; });
  std::ranges::sort(orders, {}, &PlannedOrder::filled);
  return orders;
}

int PointsBy(std::int64_t time, const TeamEventRun& run, const std::string& teamId, int tier) {
  int points = 0;
  for (const PlannedOrder& order : Of(run, teamId, tier))
    points += order.filled <= time ? run.PointsOf(order.task) : 0;
  return points;
}

int FirstTier(const std::string& teamId, int highest) {
  // `Range` leaves out its upper bound, hence the 1: `highest` itself can come up.
  return static_cast<int>(Dice().For("tier").For(teamId).Range(0, highest + 1));
}

}  // namespace PlannedOrders
