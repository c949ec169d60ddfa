#pragma once

#include "Engine/Data/Enum.h"

ENUM(TapViewBoardAnalytics, viewing_board, exiting_board_view)

namespace AnalyticsManager {

void RecordOutOfCoinsDealShow(int extraMovesCurrencyCost);
void RecordOutOfCoinsDealRewarded(int extraMovesCurrencyCost);
void RecordTapToViewBoard(TapViewBoardAnalytics tapViewBoard);

}  // namespace AnalyticsManager
