#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/RewardMap.h"

ENUM(ItemTag, INVALID, GAMEBUNDLE, IAPBUNDLE, IGNORE, ONETIMEBUNDLE, SUBSCRIPTION, DISPLAYABLE)

/// One bundle of the catalogue: what it costs and gives, as amounts by item.
struct StoreItem {
  std::string Id;
  int PriceUsd = 0;  ///< in cents
  std::vector<ItemTag> Tags;
  std::map<std::string, int> Cost;
  RewardMap Reward;
  int MinRequiredVersion = 0;  ///< the first build that offers it

  bool HasTag(ItemTag tag) const;
  /// The bundle's id in the platform's store; empty if it is not sold there.
  std::string GetProductId() const;
  /// Whether it gives coins and nothing else.
  bool IsCoinPack() const;
  bool IsSubscriptionProduct() const { return Id.find("SUB") != std::string::npos; }
  int GetBundleCurrencyCost(const std::string& currency, bool logError = false) const;
  int GetBundleRewardAmount(const std::string& itemId, bool logError = false) const;
  int GetBundleHardCurrencyReward(bool logErrors = false) const;

  RECORD(Id, PriceUsd, Named(Tags, "Tags").Always(), Named(Cost, "Cost").Always().Naming("item"),
         Named(Reward, "Reward").Always().Naming("item"), MinRequiredVersion)
};

/// A remote change to a bundle. Each member that is set replaces the bundle's.
struct StoreItemOverride {
  std::string id;
  std::optional<int> minRequiredVersion;
  std::optional<std::vector<ItemTag>> tags;
  std::optional<std::map<std::string, int>> cost;
  std::optional<RewardMap> reward;

  void ApplyTo(StoreItem& bundle) const;

  RECORD(id, minRequiredVersion, tags, cost, reward)
};
