#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Scripts/App/Core/Singletons.h"

/// Offers for players who have not bought anything yet.
class StarterBundleV2Manager : public SceneSingleton<StarterBundleV2Manager> {
  FIELDS(SceneSingleton<StarterBundleV2Manager>)

 public:
  struct Bundle {
    std::string PriceBundleId, Title, CoinPackIcon;
    int Discount = 0;  ///< in percent
  };

  void Init() {}
  void Reset() { CurrentlyDisplayedBundles.clear(); }
  static bool BundleExpired(const Bundle& bundle) { return false; }

  /// One has been bought in the store.
  void StorePurchaseSucceeded(const Bundle& bundle) {}

  std::map<int, Bundle> CurrentlyDisplayedBundles;
  std::map<std::string, std::int64_t> BundleDisplayEndTimes;  ///< by the bundles' `PriceBundleId`
};
