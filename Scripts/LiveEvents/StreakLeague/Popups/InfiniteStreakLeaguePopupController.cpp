#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeaguePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueRulesPopupController.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(InfiniteStreakLeaguePopupController)

void InfiniteStreakLeaguePopupController::Open(bool fetchNewLeaderboard) {
  UIManager::Instance()->OpenPopup<InfiniteStreakLeaguePopupController>(
      [=](Ref<InfiniteStreakLeaguePopupController> popup) {
        if (popup) popup->Init(fetchNewLeaderboard);
      });
}

void InfiniteStreakLeaguePopupController::OnInfoClick() {
  if (FTUEManager::Exists() && FTUEManager::Instance()->FtueObjectsExist()) return;
  InfiniteStreakLeagueRulesPopupController::Open({});
}
