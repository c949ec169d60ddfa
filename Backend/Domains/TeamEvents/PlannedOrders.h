#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct TeamEventRun;

/// An order that the neighbours of a team fill in the course of an event.
struct PlannedOrder {
  std::int64_t claimed = 0, filled = 0;
  std::size_t task = 0;
};

namespace PlannedOrders {

/// The orders follow from the team and the event; its members take turns. Higher tiers fill more.
/// `share` is 1 for a large team.
std::vector<PlannedOrder> Of(const TeamEventRun& run, const std::string& teamId, int tier,
                             double share = 1);
/// The points for the orders that are filled by `time`.
int PointsBy(std::int64_t time, const TeamEventRun& run, const std::string& teamId, int tier);

/// The tier of a village team that has not played with real players yet.
int FirstTier(const std::string& teamId, int highest);

}  // namespace PlannedOrders
