// The looks that the player chooses for props, characters and cakes.

#include "Scripts/Analytics/Player/PlayerAnalytics.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Decorations/PropUtils.h"

namespace {

constexpr int DefaultOutfit = 0;

void Refuse(const std::string& config, const std::function<void()>& onFailure) {
  DebugLog::LogError("Try to equip config " + config);
  if (onFailure) onFailure();
}

const VanityCharacterData* FindOutfit(int configIdx) {
  if (!CharacterManager::Exists()) return nullptr;
  return CharacterManager::Instance()->GetVanityCharacterData(configIdx);
}

}  // namespace

void PlayerPersistenceManager::RequestEquipProp(const std::string& propName, int configIdx,
                                                Action onSuccess, Action onFailure) {
  if (!PropUtils::IsOwned(propName, configIdx))
    Refuse(Format("{0} for prop {1} that is not owned yet.", configIdx, propName), onFailure);
  else if (configIdx != PropUtils::GetEquippedConfig(propName))
    Equip(propName, configIdx, onSuccess);
  else if (onSuccess)
    onSuccess();
}

void PlayerPersistenceManager::RequestEquipOutfit(const std::string& characterId, int configIdx,
                                                  Action onSuccess, Action onFailure) {
  if (configIdx != DefaultOutfit) {
    const VanityCharacterData* outfit = FindOutfit(configIdx);
    if (!outfit) return Refuse(Format("{0} for outfit that is not listed", configIdx), onFailure);
    if (!_playerData.inventory.contains(outfit->InventoryId))
      return Refuse(outfit->InventoryId + " that is not owned yet.", onFailure);
  }
  Equip(characterId, configIdx, onSuccess);
}

void PlayerPersistenceManager::Equip(const std::string& name, int configIdx,
                                     const Action& onSuccess) {
  _playerData.equippedItems[name] = configIdx;
  if (onSuccess) onSuccess();
  AnalyticsManager::RecordEquipItem(name, configIdx);
}

void PlayerPersistenceManager::RequestPurchaseAndEquipPropItem(const std::string& propName,
                                                               int configIdx, Action onSuccess,
                                                               Action onFailure) {
  EconomyManager::Instance().PurchaseBundle(
      PropUtils::GetInventoryItemBundleName(propName, configIdx),
      [&] { RequestEquipProp(propName, configIdx, onSuccess, onFailure); }, onFailure);
}

void PlayerPersistenceManager::RequestPurchaseAndSetCakePatternChoice(
    const CakePatternChoice& patternChoice, Action onSuccess, Action onFailure) {
  EconomyManager::Instance().PurchaseBundle(
      CakeDecoratorEventManager::GetPatternChoiceBundleName(patternChoice), onSuccess, onFailure);
}
