#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakRankComponentController.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"

REGISTER(InfiniteStreakRankComponentController)
REGISTER(InfiniteStreakLocalRankComponentController)
REGISTER(InfiniteStreakPotentialLocalRankComponentController)

Ref<CommonLeaderboard> InfiniteStreakRankComponentController::League() const {
  return PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
}
