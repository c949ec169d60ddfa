/*
 * Shows a reward, a list of texts or a catalogue bundle as a row of item views. The list versions
 * of Init first let InitLayout switch on the child made for that number of entries and gather its
 * views, and then fill the views in list order. The bundle version only looks up the reward and
 * passes it on.
 */
#include "Scripts/UI/Items/BundleItemsAddon.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Economy/EconomyManager.h"

REGISTER(BundleItemsAddon)

constexpr const char* TwoRocketsItemId = "MATCH4_RANDOM_REPLACEMENT";

bool BundleItemsAddon::InitLayout(int count) {
  _bundleItems.clear();
  for (const Ref<SceneObject>& layout : Object()->Children()) layout->SetActive(false);
  // The layouts are already off here, so a count that fits none leaves the row blank. A count of 3
  // picks child 2.
  if (count < 1 || count > Object()->ChildCount()) {
    DebugLog::LogError("BundleItemLayout item count mismatch");
    return false;
  }
  Ref<SceneObject> layout = Object()->Child(count - 1);
  layout->SetActive(true);
  for (const Ref<SceneObject>& child : layout->Children()) {
    if (auto view = child->Get<BundleItemComponent>()) _bundleItems.push_back(view);
  }
  return true;
}

void BundleItemsAddon::Init(const RewardMap& rewards, bool midlevel, bool assignCurrencySprite) {
  if (!InitLayout(static_cast<int>(rewards.size()))) return;
  // Layout children without an item component are not gathered, so there can be fewer views than
  // rewards.
  for (std::size_t i = 0; i < std::min(rewards.size(), _bundleItems.size()); ++i) {
    const auto& [itemId, amount] = rewards.begin()[i];
    // Inside a level an amount of 1 is shown as 2.
    int factor = midlevel && itemId == TwoRocketsItemId ? 2 : 1;
    if (_hoursOnly && itemId == Constants::UnlimitedLivesItemId)
      _bundleItems[i]->InitLives(amount);
    else
      _bundleItems[i]->Init(itemId, amount * factor, assignCurrencySprite);
  }
}

void BundleItemsAddon::Init(const ItemMap<std::string>& itemMap) {
  if (!InitLayout(static_cast<int>(itemMap.size()))) return;
  for (std::size_t i = 0; i < std::min(itemMap.size(), _bundleItems.size()); ++i) {
    const auto& [key, text] = itemMap.begin()[i];
    _bundleItems[i]->Init(key, text);
  }
}

void BundleItemsAddon::Init(const std::string& bundleId, bool assignCurrencySprite) {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(bundleId);
  // An unknown bundle or an empty reward leaves the row as it was.
  if (bundle && !bundle->Reward.empty()) Init(bundle->Reward, false, assignCurrencySprite);
}
