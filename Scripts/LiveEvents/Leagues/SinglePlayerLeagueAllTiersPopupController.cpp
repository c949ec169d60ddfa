#include "Scripts/LiveEvents/Leagues/SinglePlayerLeagueAllTiersPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"

REGISTER(SinglePlayerLeagueAllTiersPopupController)

void SinglePlayerLeagueAllTiersPopupController::Init() {
  PopupController::Init();
  int tier = PlayerEventManager::Instance()->LeagueTier;
  std::string name = ToText(static_cast<Tier>(tier));
  bool isTier = tier >= 0 && tier <= static_cast<int>(Tier::Diamond);
  if (isTier)
    _leagueTierAnimator->SetTrigger(name);
  else
    DebugLog::LogError(Format("Unsupported Tier Specified: {0}", tier));
}
