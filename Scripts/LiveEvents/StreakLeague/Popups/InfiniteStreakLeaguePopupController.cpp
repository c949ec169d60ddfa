#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeaguePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueRulesPopupController.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(InfiniteStreakLeaguePopupController)

void InfiniteStreakLeaguePopupController::Open(bool fetchNewLeaderboard) {
  ShowPopup<InfiniteStreakLeaguePopupController>(fetchNewLeaderboard);
}

void InfiniteStreakLeaguePopupController::OnInfoClick() {
  if (FTUEManager::Exists() && FTUEManager::Instance()->FtueObjectsExist()) return;
  InfiniteStreakLeagueRulesPopupController::Open({});
}
