#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitConfirmationPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueScoreCounter.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"

REGISTER(InfiniteStreakLeagueSubmitConfirmationPopupController)

void InfiniteStreakLeagueSubmitConfirmationPopupController::Init(std::function<void()> onSubmit,
                                                                 std::function<void()> onContinue) {
  _onSubmit = std::move(onSubmit);
  _onContinue = std::move(onContinue);
  ShowMultipliers();
  PopupController::Init();
}

void InfiniteStreakLeagueSubmitConfirmationPopupController::ShowMultipliers() {
  auto league = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
  if (!league || !league->CurrentEvent()) return;
  _scoreCounter->Init(league->GetPendingScore());
  const std::vector<int>& multipliers = league->CurrentEvent()->Multipliers;
  for (std::size_t i = 0; i < std::min(_multiplierLabels.size(), multipliers.size()); ++i)
    _multiplierLabels[i]->SetText(Format("x{0}", multipliers[i]));
}

void InfiniteStreakLeagueSubmitConfirmationPopupController::OnSubmit() {
  if (IsClosing()) return;
  if (_onSubmit) _onSubmit();
  ClosePopup();
}

void InfiniteStreakLeagueSubmitConfirmationPopupController::OnCancel() {
  if (IsClosing()) return;
  if (_onContinue) _onContinue();
  ClosePopup();
}
