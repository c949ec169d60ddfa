#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueQualificationPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueRulesPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(InfiniteStreakLeagueQualificationPopupController)

void InfiniteStreakLeagueQualificationPopupController::Open() {
  UIManager::Instance()->OpenPopup<InfiniteStreakLeagueQualificationPopupController>(
      [](Ref<InfiniteStreakLeagueQualificationPopupController> popup) {
        if (popup) popup->Init(popup->League()->IsQualifiedForEvent());
      });
}

Ref<CommonLeaderboard> InfiniteStreakLeagueQualificationPopupController::League() const {
  return PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
}

std::string InfiniteStreakLeagueQualificationPopupController::GetObjective() const {
  return InfiniteStreakLeagueEventManager::ICON_KEY_BORDERED;
}

std::function<void()> InfiniteStreakLeagueQualificationPopupController::AfterReward() const {
  return [] {
    InfiniteStreakLeagueRulesPopupController::Open(
        UIManager::Instance()->BindToScreen([] { MetaGameModeUtils::OnPlayButton(); }));
  };
}
