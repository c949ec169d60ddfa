#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueQualificationPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeaguePopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(SinglePlayerLeagueQualificationPopupController)

void SinglePlayerLeagueQualificationPopupController::Open() {
  UIManager::Instance()->OpenPopup<SinglePlayerLeagueQualificationPopupController>([](auto popup) {
    if (popup) popup->Init(popup->League()->IsQualifiedForEvent());
  });
}

Ref<CommonLeaderboard> SinglePlayerLeagueQualificationPopupController::League() const {
  return PlayerEventManager::Get<SinglePlayerLeagueEventManager>();
}

std::string SinglePlayerLeagueQualificationPopupController::GetObjective() const {
  return PlayerEventManager::Get<SinglePlayerLeagueEventManager>()->GetCollectionPiece();
}

std::function<void()> SinglePlayerLeagueQualificationPopupController::AfterReward() const {
  return [] { SinglePlayerLeaguePopupController::Open(true); };
}
