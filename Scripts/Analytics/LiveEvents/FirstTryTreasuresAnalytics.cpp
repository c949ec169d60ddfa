#include "Scripts/Analytics/LiveEvents/FirstTryTreasuresAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace AnalyticsManager {

void RecordFirstTimeWinStreakEvent(const FirstTimeWinStreakAnalyticsEvent& event) {
  RecordFirstTimeWinStreakEvent(event, LevelAttemptId());
}

void RecordFirstTimeWinStreakEvent(const FirstTimeWinStreakAnalyticsEvent& event,
                                   const std::string& levelAttemptId) {
  RecordEvent(first_time_win_streak, {{"level_attempt_id", levelAttemptId},
                                      {"current_tier", event.CurrentTier},
                                      {"required_wins", event.RequiredWins},
                                      {"current_progress", event.CurrentProgress},
                                      {"event_id", event.EventId},
                                      {"current_iteration", event.CurrentIteration},
                                      {"prize_bundle", UnlessEmpty(event.PrizeBundle)},
                                      {"event_type", ToText(event.EvtType)}});
}

}  // namespace AnalyticsManager
