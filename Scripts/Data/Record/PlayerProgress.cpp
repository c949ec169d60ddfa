// Levels, regions, quests and tutorials that the player completes.

#include "Scripts/Analytics/Player/PlayerAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Decorations/PropUtils.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"

namespace {

int HighestAvailableLevelId() { return LevelDataManager::Instance().HighestAvailableLevelId(); }

std::optional<QuestData> FindQuest(const std::string& questId) {
  const auto& region = RegionDataManager::Instance().CurrentRegion();
  if (region && region->Quests.contains(questId)) return region->Quests.at(questId);
  return std::nullopt;
}

}  // namespace

// Levels.

int PlayerPersistenceManager::HighestCompletedLevelId() const {
  return IsLoadedFor("Get HighestCompletedLevelId") ? _playerData.maxLevelId : 0;
}

void PlayerPersistenceManager::SetHighestCompletedLevelId(int levelId) {
  if (IsLoadedFor("Set HighestCompletedLevelId")) _playerData.maxLevelId = levelId;
}

bool PlayerPersistenceManager::AllLevelsCompleted() const {
  return HighestCompletedLevelId() >= HighestAvailableLevelId();
}

int PlayerPersistenceManager::NextIncompleteLevelId() const {
  return HighestCompletedLevelId() + (AllLevelsCompleted() ? 0 : 1);
}

int PlayerPersistenceManager::NextLeagueLevelDisplayId() const {
  Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
  if (!league || !league->IsEventActive()) return -1;
  return PlayerEventData::GetEventData(league->CurrentEvent()->Id).maxEventLevel + 1;
}

void PlayerPersistenceManager::HandleLevelSuccess(int levelId, const std::string&,
                                                  int movesRemaining, int bonusCoinReward,
                                                  Action onSuccess) {
  if (!IsBeingPlayed(levelId)) return;
  _lastPlayedLevel.Success = true;
  IncreaseLife(1);
  if (!RecordFirstWin(levelId)) return;
  PiggyBankUtils::TryShowFtue();

  std::string bundleId = GameStoreUtils::GetBundleIdForLevelReward(levelId);
  int bonus = bonusCoinReward + GameStoreUtils::GetLevelSuccessCurrencyBonus(movesRemaining);
  ApplyRewardFromBundle(EconomyManager::Instance().GetBundleInfo(bundleId), bonus);
  Events::Raise(PlayerInventoryUpdatedEvent());
  AnalyticsManager::RecordPurchaseBundle(bundleId, bonus, "");
  ExperimentManager::Instance().ReachUIPlacementPoint(UIPlacementPoint::LevelComplete, levelId);
  if (onSuccess) onSuccess();
}

void PlayerPersistenceManager::DebugHandleLevelSuccess(
    int levelId, const std::function<void(const StoreItem*)>& onSuccess) {
  if (!IsBeingPlayed(levelId)) return;
  _lastPlayedLevel.Success = true;
  if (!RecordFirstWin(levelId) || !onSuccess) return;
  onSuccess(
      EconomyManager::Instance().GetBundleInfo(GameStoreUtils::GetBundleIdForLevelReward(levelId)));
}

void PlayerPersistenceManager::DebugApplyLevelReward(const std::map<std::string, int>& rewardMap) {
  int levelId = HighestCompletedLevelId();
  PiggyBankUtils::TryShowFtue();
  ApplyRewardFromMap(rewardMap);
  Events::Raise(PlayerInventoryUpdatedEvent());
  AnalyticsManager::RecordPurchaseBundle(GameStoreUtils::GetBundleIdForLevelReward(levelId),
                                         "DEBUG_HANDLELEVELSUCCESS", {}, rewardMap);
  ExperimentManager::Instance().ReachUIPlacementPoint(UIPlacementPoint::LevelComplete, levelId);
}

bool PlayerPersistenceManager::IsBeingPlayed(int levelId) const {
  bool isExpected = levelId == _lastPlayedLevel.LevelId;
  if (!isExpected)
    DebugLog::LogError(Format("Handling success of level we didn't expect: {0}", levelId));
  return isExpected;
}

/// False if the level was won before or is not available.
bool PlayerPersistenceManager::RecordFirstWin(int levelId) {
  if (levelId > HighestAvailableLevelId() || HasPlayerCompletedLevel(levelId)) return false;
  SetHighestCompletedLevelId(levelId);
  if (_totalLevelsPlayedPerSession && !_totalLevelsPlayedPerSession->empty())
    ++_totalLevelsPlayedPerSession->back();
  return true;
}

// Regions.

int PlayerPersistenceManager::HighestCompletedRegionId() const {
  return IsLoadedFor("Get HighestCompletedRegionId") ? _playerData.maxRegionId : 0;
}

void PlayerPersistenceManager::SetHighestCompletedRegionId(int regionId) {
  if (IsLoadedFor("Set HighestCompletedRegionId")) _playerData.maxRegionId = regionId;
}

bool PlayerPersistenceManager::AllRegionsCompleted() const {
  return HighestCompletedRegionId() == RegionDataManager::Instance().HighestAvailableRegion();
}

void PlayerPersistenceManager::RequestCompleteRegion(int regionId, const std::string&) {
  SetHighestCompletedRegionId(regionId);
}

// Quests and tutorials.

void PlayerPersistenceManager::RequestCompleteQuests(const std::string& questId,
                                                     const std::string& propName, int configIdx,
                                                     bool noQuestData, bool saveData) {
  std::optional<QuestData> quest = noQuestData ? QuestData() : FindQuest(questId);
  if (!quest) return DebugLog::LogError("The current region has no quest " + questId);
  if (EnergyBalance() < quest->EnergyCost)
    return DebugLog::LogError("Not enough star for quest " + questId);

  _playerData.completedQuests.push_back(questId);
  if (quest->EnergyCost > 0) ModifyItemBalance(Constants::EnergyItemId, -quest->EnergyCost);
  std::string itemId = propName.empty() ? "" : GiveQuestProp(propName, configIdx);
  if (!quest->QuestRewards.empty())
    EconomyManager::Instance().PurchaseBundle(quest->QuestRewards, {}, {}, false);

  Events::Raise(QuestCompletedEvent{.QuestId = questId});
  Events::Raise(PlayerInventoryUpdatedEvent());
  AnalyticsManager::RecordQuestComplete(questId, itemId, propName, configIdx, quest->EnergyCost,
                                        quest->QuestRewards);
  ExperimentManager::Instance().ReachUIPlacementPoint(UIPlacementPoint::QuestComplete, 0, questId);
  if (saveData) SavePlayerData();
  DataSync();
}

/// Returns the id of the item that it gave.
std::string PlayerPersistenceManager::GiveQuestProp(const std::string& propName, int configIdx) {
  std::string itemId = PropUtils::GetInventoryItemName(propName, configIdx);
  ModifyItemBalance(itemId, 1);
  RequestEquipProp(propName, configIdx);
  AnalyticsManager::RecordPurchaseBundle("quest_completion", "", {}, {{itemId, 1}});
  return itemId;
}

void PlayerPersistenceManager::RequestCompleteFTUE(const std::string& ftueName, bool skipCampaign) {
  _playerData.completedFtues.push_back(ftueName);
  if (!skipCampaign) {
    ExperimentManager::Instance().ReachUIPlacementPoint(UIPlacementPoint::FtueComplete, 0, "",
                                                        ftueName);
  }
  AnalyticsManager::RecordFtueEvent("ftue_complete", ftueName);
}
