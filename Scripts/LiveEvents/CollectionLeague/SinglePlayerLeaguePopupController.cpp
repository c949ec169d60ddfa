#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeaguePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(SinglePlayerLeaguePopupController)

void SinglePlayerLeaguePopupController::Open(bool fetchNewLeaderboard) {
  UIManager::Instance()->OpenPopup<SinglePlayerLeaguePopupController>([=](auto popup) {
    if (popup) popup->Init(fetchNewLeaderboard);
  });
}
