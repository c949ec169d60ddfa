#include "Scripts/Analytics/Level/OutOfMovesAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace AnalyticsManager {

void RecordOutOfCoinsDealShow(int extraMovesCurrencyCost) {
  RecordEvent(out_of_coins_deal_show, {{"level_attempt_id", UnlessEmpty(LevelAttemptId())},
                                       {"extra_moves_hc_cost", extraMovesCurrencyCost}});
}

void RecordOutOfCoinsDealRewarded(int extraMovesCurrencyCost) {
  RecordEvent(out_of_coins_deal_rewarded, {{"level_attempt_id", UnlessEmpty(LevelAttemptId())},
                                           {"extra_moves_hc_cost", extraMovesCurrencyCost}});
}

void RecordTapToViewBoard(TapViewBoardAnalytics tapViewBoard) {
  RecordEvent(tap_to_view_board, {{"event_type", ToText(tapViewBoard)},
                                  {"level_attempt_id", UnlessEmpty(LevelAttemptId())}});
}

}  // namespace AnalyticsManager
