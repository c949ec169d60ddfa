#include "Scripts/Analytics/LiveEvents/FirstTryTreasuresAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordFirstTimeWinStreakEvent(
    const FirstTimeWinStreakAnalyticsEvent& event) {
  RecordFirstTimeWinStreakEvent(event, LevelAttemptId());
}

void AnalyticsManager::RecordFirstTimeWinStreakEvent(const FirstTimeWinStreakAnalyticsEvent& event,
                                                     const std::string& levelAttemptId) {
  ValueMap parameters{
      {"level_attempt_id", levelAttemptId},  {"current_tier", event.CurrentTier},
      {"required_wins", event.RequiredWins}, {"current_progress", event.CurrentProgress},
      {"event_id", event.EventId},           {"current_iteration", event.CurrentIteration}};
  if (!event.PrizeBundle.empty()) parameters["prize_bundle"] = event.PrizeBundle;
  parameters["event_type"] = ToText(event.EvtType);
  RecordEvent(AnalyticsEventType::first_time_win_streak, std::move(parameters));
}
