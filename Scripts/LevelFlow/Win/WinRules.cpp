#include "Scripts/LevelFlow/Win/WinRules.h"

#include <algorithm>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/Store/Sales/SalesCommands.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace WinRules {
namespace {

bool IsQueued(bool (*isWanted)(const AbstractCommand&)) {
  return std::ranges::any_of(CommandQueue::Instance().Commands(),
                             [=](const auto& command) { return isWanted(*command); });
}

bool IsTutorialDue() {
  if (!FTUEManager::Exists()) return false;
  int wonLevel = ThePlayer().NextIncompleteLevelId() - 1;
  Ref<FTUEManager> tutorials = FTUEManager::Instance();
  return tutorials->InFtueSequence() ||
         tutorials->WillFtueBeTriggered(FTUETriggerEvent({FTUETrigger::Level_Success, wonLevel}));
}

/// Offline, the present for qualifying waits for the connection, not for the map.
bool HasQualifiedForStreakLeague() {
  auto league = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
  bool waitsForConnection = GameManager::IsGameOffline() && league && league->IsQualifiedForEvent();
  return IsFeatureOn(FeatureGates::FeatureType::INFINITE_STREAK_LEAGUE_EVENT) &&
         !waitsForConnection && IsQueued([](const AbstractCommand& command) {
           return command.ClassName() == InfiniteStreakLeagueEventManager::QualificationCommand;
         });
}

bool IsTreasureWon() {
  auto treasures = PlayerEventManager::Get<FirstTryTreasuresEventManager>();
  return IsFeatureOn(FeatureGates::FeatureType::FIRST_TRY_TREASURES_EVENT) && treasures &&
         treasures->IsEventActive() && treasures->CanAdvanceToNextTier();
}

bool IsTeamOrderComplete() {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  const auto& event = TeamManager::Instance().TeamEventData();
  return orders && event && event->ActiveTask && !event->ActiveTask->IsLate() &&
         orders->IsTaskComplete(&*event->ActiveTask);
}

bool IsSaleWaiting() {
  return IsQueued([](const AbstractCommand& command) {
    return dynamic_cast<const OpenIAPSalesPopupCommand*>(&command) != nullptr;
  });
}

}  // namespace

Coins CoinsOf(const StoreItem* bundle, int movesRemaining) {
  return {bundle ? bundle->GetBundleHardCurrencyReward() : 0,
          GameStoreUtils::GetLevelSuccessCurrencyBonus(movesRemaining)};
}

MetaGameMode ModeOfLevel() { return ThePlayer().LastPlayedLevel().MetaGameMode; }

bool IsWonInLeague() { return HasAny(ModeOfLevel(), MetaGameMode::LEAGUE); }

std::string RewardBundleId(MetaGameMode mode, int levelId) {
  if (HasAny(mode, MetaGameMode::LEAGUE))
    return PlayerEventManager::Get<LeagueEventManager>()->GetLevelRewardBundleId();
  if (Ref<ILadderEventManager> ladder = ILadderEventManager::Current())
    return ladder->GetRewardBundleId();
  return GameStoreUtils::GetBundleIdForLevelReward(levelId);
}

int LeaguePoints(int levelId) {
  const auto& league = PlayerEventManager::Get<LeagueEventManager>()->CurrentEvent();
  if (!league) return 0;
  return LevelManager::IsExtremeLevel(levelId) ? league->ExtremeLevelPoints
                                               : league->RegularLevelPoints;
}

bool IsAwaitedOnMap() {
  return IsTutorialDue() || HasQualifiedForStreakLeague() || IsTreasureWon() ||
         IsTeamOrderComplete() || IsSaleWaiting() || ThePlayer().IsRecordToBeReplaced();
}

}  // namespace WinRules
