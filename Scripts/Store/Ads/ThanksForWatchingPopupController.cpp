#include "Scripts/Store/Ads/ThanksForWatchingPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/LevelFlow/Rewards/HudFlight.h"

REGISTER(ThanksForWatchingPopupController)

void ThanksForWatchingPopupController::Init(const AdReward& rewardMap,
                                            std::function<void()> onClaim) {
  auto coins = rewardMap.find(Constants::HardCurrencyId);
  _coins = coins == rewardMap.end() ? 0 : static_cast<int>(coins->second);
  _onClaim = std::move(onClaim);
  message->SetText(Localize("Message_ThanksForWatching", _coins));
  PopupController::Init();
}

void ThanksForWatchingPopupController::OnClaim() {
  if (IsClosing() || std::exchange(_isClaimed, true)) return;
  SetInteractablesEnabled(false);
  if (auto onClaim = std::exchange(_onClaim, nullptr)) onClaim();
  StartRoutine(&ThanksForWatchingPopupController::FlyCoins);
}

Task<> ThanksForWatchingPopupController::FlyCoins() {
  if (_coins > 0) {
    Ref<HudFlight> flight = HudFlight::Launch({.key = Constants::HardCurrencyId, .value = _coins},
                                              Object()->Parent(), message->Object()->Position());
    co_await Until([flight] { return !flight; });
  }
  ClosePopup();
}
