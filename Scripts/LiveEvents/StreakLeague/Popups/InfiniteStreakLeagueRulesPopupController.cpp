#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueRulesPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(InfiniteStreakLeagueRulesPopupController)

void InfiniteStreakLeagueRulesPopupController::Open(std::function<void()> onClose) {
  ShowPopup<InfiniteStreakLeagueRulesPopupController>(onClose);
}
