#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueRulesPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(InfiniteStreakLeagueRulesPopupController)

void InfiniteStreakLeagueRulesPopupController::Open(std::function<void()> onClose) {
  UIManager::Instance()->OpenPopup<InfiniteStreakLeagueRulesPopupController>(
      [onClose](Ref<InfiniteStreakLeagueRulesPopupController> popup) {
        if (popup) popup->Init(onClose);
      });
}
