#include "Scripts/Analytics/OutOfMovesAnalytics.h"

#include "Engine/Core/Format.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/Board/Session/BoardEvents.h"

namespace {

ValueMap OfThisAttempt(ValueMap params) {
  if (std::string attempt = CurrentLevelAttemptId(); !attempt.empty())
    params["level_attempt_id"] = attempt;
  return params;
}

}  // namespace

void AnalyticsManager::OnShowOutOfMovesPopup(int popupType,
                                             const std::vector<std::string>& imagesShown) {
  constexpr int MostParams = BackendLimits::EventParametersCount - BackendLimits::CommonParamsCount;
  ValueMap params = OfThisAttempt({{"out_of_moves_popup_type", popupType}});
  for (std::size_t i = 0; i < imagesShown.size() && params.Size() < MostParams; ++i)
    params[Format("img_{0}", i)] = imagesShown[i];
  RecordEvent(AnalyticsEventType::out_of_moves_popup, std::move(params));
}

void AnalyticsManager::RecordOutOfCoinsDealShow(int extraMovesCurrencyCost) {
  RecordEvent(AnalyticsEventType::out_of_coins_deal_show,
              OfThisAttempt({{"extra_moves_hc_cost", extraMovesCurrencyCost}}));
}

void AnalyticsManager::RecordOutOfCoinsDealRewarded(int extraMovesCurrencyCost) {
  RecordEvent(AnalyticsEventType::out_of_coins_deal_rewarded,
              OfThisAttempt({{"extra_moves_hc_cost", extraMovesCurrencyCost}}));
}

void AnalyticsManager::RecordTapToViewBoard(TapViewBoardAnalytics tapViewBoard) {
  RecordEvent(AnalyticsEventType::tap_to_view_board,
              OfThisAttempt({{"event_type", ToText(tapViewBoard)}}));
}
