#include "Scripts/Analytics/Level/PostLevelWinAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/FlagNames.h"

void AnalyticsManager::PostLevelWinPopupEvent(const PostLevelWinAnalyticsEvent& event) {
  RecordEvent(post_level_win, {{"level_attempt_id", LevelAttemptId()},
                               {"current_played_level", event.CurrentPlayedLevel},
                               {"meta_game_mode", NamesOfFlags(event.Mode)},
                               {"module", ToText(event.Mod)},
                               {"action", ToText(event.Act)}});
}
