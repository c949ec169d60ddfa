#include "Scripts/LevelFlow/Win/PostLevelWinAnalyticsEvent.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Board/Session/BoardEvents.h"

void PostLevelWinAnalyticsEvent::Record() const {
  AnalyticsManager::RecordEvent(AnalyticsEventType::post_level_win,
                                {{"level_attempt_id", CurrentLevelAttemptId()},
                                 {"current_played_level", CurrentPlayedLevel},
                                 {"meta_game_mode", ToText(Mode)},
                                 {"module", ToText(Mod)},
                                 {"action", ToText(Act)}});
}
