#include "Scripts/Data/Economy/StoreItem.h"

#include <algorithm>

#include "Engine/Content/ContentForm.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"

namespace {

const ContentUse prizes("prize", [](const Value& amounts) {
  if (amounts.IsNone()) return;
  ContentCheck& check = *ContentCheck::Running();
  ContentForm<RewardMap>::Read(amounts);
  if (amounts == ValueMap()) check.Complain(amounts, "this prize is nothing");
  for (const auto& [item, amount] : amounts.Entries()) {
    check.Expect("item", Value(item).WrittenAt(amount.Origin()));
    constexpr std::int64_t Minute = 60000;
    if (amount.ToLong(1) <= 0)
      check.Complain(amount, Format("{0} of {1} is no prize", amount.ToText(), item));
    else if (item.starts_with("UNLIMITED_") && amount.ToLong(Minute) < Minute)
      check.Complain(amount, Format("{0} is a time in milliseconds", item));
  }
});

}  // namespace

bool StoreItem::HasTag(ItemTag tag) const { return std::ranges::find(Tags, tag) != Tags.end(); }

std::string StoreItem::GetProductId() const {
  if (HasTag(ItemTag::IAPBUNDLE))
    return GameManager::GetAppBundleId() + "." + StringExtensions::ToLower(Id);
  DebugLog::LogError("Cannot get product Id of a non-IAP bundle: " + Id);
  return "";
}

bool StoreItem::IsCoinPack() const {
  return Reward.size() == 1 && Reward.contains(Constants::HardCurrencyId);
}

int StoreItem::GetBundleCurrencyCost(const std::string& currency, bool logError) const {
  if (Cost.contains(currency)) return Cost.at(currency);
  if (logError)
    DebugLog::LogError("Cannot find cost for currency " + currency + " in bundle " + Id);
  return 0;
}

int StoreItem::GetBundleRewardAmount(const std::string& itemId, bool logError) const {
  if (Reward.contains(itemId)) return Reward.at(itemId);
  if (logError) DebugLog::LogError("Cannot find reward item " + itemId + " in bundle " + Id);
  return 0;
}

int StoreItem::GetBundleHardCurrencyReward(bool logErrors) const {
  return GetBundleRewardAmount(Constants::HardCurrencyId, logErrors);
}

void StoreItemOverride::ApplyTo(StoreItem& bundle) const {
  if (minRequiredVersion) bundle.MinRequiredVersion = *minRequiredVersion;
  if (tags) bundle.Tags = *tags;
  if (cost) bundle.Cost = *cost;
  if (reward) bundle.Reward = *reward;
}
