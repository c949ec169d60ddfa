#include "Scripts/LiveEvents/DailyLogin/DailyCalendarStatus.h"

#include <charconv>

#include "Scripts/App/Core/DebugLog.h"

namespace {

std::optional<int> DayNamed(const std::string& text) {
  int day = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), day);
  bool isNumber = error == std::errc() && end == text.data() + text.size();
  return isNumber ? std::optional(day) : std::nullopt;
}

}  // namespace

std::optional<DailyCalendarStatus> DailyCalendarStatus::ParseStatusReturn(const Value& reply) {
  const Value &days = reply["dailyRewards"], &today = reply["appliedRewardDays"];
  if (days.IsNone() || today.IsNone()) return std::nullopt;
  DailyCalendarStatus status{.AppliedRewardDays = today.ToInt()};
  for (const auto& [name, items] : days.Entries()) {
    std::optional<int> day = DayNamed(name);
    if (!day || !items.IsMap()) {
      DebugLog::LogError("The login calendar has an unreadable day: " + name);
      return std::nullopt;
    }
    RewardMap& rewards = status.DailyRewards[*day];
    for (const auto& [itemId, amount] : items.Entries()) rewards[itemId] = amount.ToInt();
  }
  return status;
}

bool DailyCalendarStatus::ReceivedRewards() const {
  return AppliedRewardDays > 0 && DailyRewards.contains(AppliedRewardDays);
}
