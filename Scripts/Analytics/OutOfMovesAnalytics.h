#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Enum.h"

ENUM(TapViewBoardAnalytics, viewing_board, exiting_board_view)

/// The records of the out-of-moves popup.
namespace AnalyticsManager {

void OnShowOutOfMovesPopup(int popupType, const std::vector<std::string>& imagesShown);
void RecordOutOfCoinsDealShow(int extraMovesCurrencyCost);
void RecordOutOfCoinsDealRewarded(int extraMovesCurrencyCost);
void RecordTapToViewBoard(TapViewBoardAnalytics tapViewBoard);

}  // namespace AnalyticsManager
