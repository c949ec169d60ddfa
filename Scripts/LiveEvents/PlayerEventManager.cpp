#include "Scripts/LiveEvents/PlayerEventManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/HotStreakEventManager.h"
#include "Scripts/LiveEvents/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/LadderEventManager.h"
#include "Scripts/LiveEvents/LeagueEventManager.h"
#include "Scripts/LiveEvents/ProgressEventManager.h"
#include "Scripts/LiveEvents/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/UnlimitedEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Teams/TeamEventManager.h"
#include "Scripts/Teams/TeamGlobalLeaderboardEventManager.h"

REGISTER(PlayerEventManager)

namespace {

template <class... Families>
void MakeAll(std::map<std::type_index, Owner<EventFamily>>& managers) {
  ((managers[typeid(Families)] = Make<Families>()), ...);
}

}  // namespace

void PlayerEventManager::OnCreated() {
  MakeAll<ProgressEventManager, HotStreakEventManager, UnlimitedEventManager, LadderEventManager,
          TenLayerLadderEventManager, LeagueEventManager, TeamEventManager,
          SinglePlayerLeagueEventManager, SeasonPassEventManager, TeamGlobalLeaderboardEventManager,
          FirstTryTreasuresEventManager, InfiniteStreakLeagueEventManager>(_managers);
}

void PlayerEventManager::OnDestroyed() {
  _managers.clear();
  SceneSingleton::OnDestroyed();
}
