#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Records.h"

/// The remote value "localNotifs".
struct LocalNotificationConfig {
  int NoSendTimeFrameStartHour = 0;  ///< the last hour of the evening in which one may arrive
  int NoSendTimeFrameEndHour = 0;    ///< the first of the morning
  std::int64_t StaggerNotificationTimeMs = 0;
  std::vector<std::string> Priorities;  ///< names of kinds, the most important first
  RECORD(NoSendTimeFrameStartHour, NoSendTimeFrameEndHour, StaggerNotificationTimeMs, Priorities)
};

/// When the notifications of events arrive: not at night, and not all at once. Times are those of
/// the device's local clock, in milliseconds since its 1970.
namespace NotificationEvents::NotificationEventHelpers {

using OptionalConfig = std::optional<LocalNotificationConfig>;

/// Moves a time of the night into the morning.
std::int64_t GetValidTimePeriod(std::int64_t time, const OptionalConfig& config);

/// Whether, of two notifications that would arrive together, the first goes before the second.
using GoesBefore = std::function<bool(std::size_t, std::size_t)>;
/// The delays, in seconds from `now`, with which the notifications really arrive, in their order.
std::vector<int> Stagger(std::vector<int> delays, const GoesBefore& goesBefore, std::int64_t now,
                         const OptionalConfig& config);

}  // namespace NotificationEvents::NotificationEventHelpers
