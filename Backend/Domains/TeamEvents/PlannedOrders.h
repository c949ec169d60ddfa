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

/// Their members take turns. They follow from the team and the event. Higher tiers fill more; a
/// `share` of 1 is that of a large team.
std::vector<PlannedOrder> Of(const TeamEventRun& run, const std::string& teamId, int tier,
                             double share = 1);
/// What they have brought by then.
int PointsBy(std::int64_t time, const TeamEventRun& run, const std::string& teamId, int tier);

/// Of a team of the village that has not played for real yet.
int FirstTier(const std::string& teamId, int highest);

}  // namespace PlannedOrders
