#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"

#include <algorithm>

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace TeamEventConfigExtensions {
namespace {

/// Objectives that the event does not know are worth nothing.
int PointsOf(const TeamEventConfig& event, const std::map<std::string, int>& units) {
  int points = 0;
  for (const auto& [objective, count] : units) {
    auto known = event.Objectives.find(objective);
    if (known != event.Objectives.end()) points += count * known->second.Points;
  }
  return points;
}

}  // namespace

int GetTaskObjectivePoints(const TeamEventConfig& event, const TeamEventTask& order) {
  int times = order.TimeLimitSeconds > 0 ? std::max(event.TimedTaskMultiplier, 1) : 1;
  return times * PointsOf(event, order.Objectives);
}

int GetActiveTaskProgress(const TeamEventConfig& event) {
  return PointsOf(event, PlayerEventData::GetEventData(event.Id).progress);
}

bool IsTeamEventEnded() {
  const auto& event = TeamManager::Instance().TeamEventData();
  return event && event->IsExpired() && !event->IsDataExpired();
}

bool IsTeamEventExpired() {
  const auto& event = TeamManager::Instance().TeamEventData();
  return event && event->IsExpired();
}

}  // namespace TeamEventConfigExtensions
