#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeaguePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(SinglePlayerLeaguePopupController)

void SinglePlayerLeaguePopupController::Open(bool fetchNewLeaderboard) {
  ShowPopup<SinglePlayerLeaguePopupController>(fetchNewLeaderboard);
}
