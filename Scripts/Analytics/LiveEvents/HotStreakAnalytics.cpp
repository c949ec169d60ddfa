#include "Scripts/Analytics/LiveEvents/HotStreakAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordHotStreakEvent(const HotStreakLevelEvent& event) {
  using enum LevelEvent::EventType;
  if (event.Type != Start && event.Type != LevelComplete && event.Type != Fail &&
      event.Type != Quit) {
    return;
  }
  EventParams params{{"hot_streak_level_event_type", ToText(event.Type)},
                     {"level_attempt_id", event.LevelAttemptId},
                     {"config_max_tier", event.Tiers},
                     {"config_tier_loss", event.ConfigTierLoss},
                     {"moves_remaining", event.MovesRemaining},
                     {"current_bonus_tier", event.CurrentTier}};
  if (event.Type != Start) params["previous_bonus_tier"] = event.PreviousTier;
  RecordEvent(hot_streak_event, std::move(params));
}
