#include "Scripts/Store/StarterBundle/StarterBundleNotification.h"

#include <algorithm>

#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"

namespace NotificationEvents {
namespace {

/// Null if the bundle is not displayed.
const StarterBundleV2Manager::Bundle* FindDisplayed(const std::string& id) {
  if (!StarterBundleV2Manager::Exists()) return nullptr;
  const auto& displayed = StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles;
  auto found = std::ranges::find_if(displayed, [&](const auto& entry) {
    return StringExtensions::ToLower(entry.second.PriceBundleId) == id;
  });
  return found == displayed.end() ? nullptr : &found->second;
}

}  // namespace

StarterBundleEvent::StarterBundleEvent(const std::string& bundleId, EventType type)
    : NotificationEvent(type), _bundleId(StringExtensions::ToLower(bundleId)) {
  const StarterBundleV2Manager::Bundle* bundle = FindDisplayed(_bundleId);
  if (!bundle) return;
  bool isLastDay = type == EventType::EndingOneDay;
  TimeSpan ahead = isLastDay ? Constants::EventEnding24HLocalNotificationInterval
                             : Constants::EventEnding2HLocalNotificationInterval;
  std::int64_t left = StarterBundleExtensions::GetTimeRemaining(*bundle);
  InitEvent(left - ahead.milliseconds, PlayerClockManager::CurrentEpoch() + left,
            EventType::OneShotTime,
            isLastDay ? LocalNotifType::StarterBundleEnd24H : LocalNotifType::StarterBundleEnd2H,
            "LN_" + _bundleId + (isLastDay ? "_24h_Ending" : "_2h_Ending"), NoVariants);
}

NotificationEvent::Verdict StarterBundleEvent::CanSchedule() const {
  if (!StarterBundleV2Manager::Exists()) return Verdict::Fail_Incomplete_Setup;
  if (StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles.empty())
    return Verdict::Fail_No_Sales_Configs;
  if (!FindDisplayed(_bundleId)) return Verdict::Fail_Player_Inelegible;
  return NotificationEvent::CanSchedule();
}

}  // namespace NotificationEvents
