#pragma once

#include <map>
#include <string>

#include "Scripts/App/Core/Singletons.h"

/// Offers for players who have not bought anything yet.
class StarterBundleV2Manager : public SceneSingleton<StarterBundleV2Manager> {
  FIELDS(SceneSingleton<StarterBundleV2Manager>)

 public:
  struct Bundle {
    std::string PriceBundleId;
  };

  void Init() {}
  void Reset() { CurrentlyDisplayedBundles.clear(); }
  static bool BundleExpired(const Bundle& bundle) { return false; }

  std::map<int, Bundle> CurrentlyDisplayedBundles;
};
