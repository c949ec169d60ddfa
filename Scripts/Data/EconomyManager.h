#pragma once

#include <string>

#include "Scripts/App/Singletons.h"
#include "Scripts/Store/StoreItem.h"

/// The catalogue of all bundles, and what the player pays for them with coins.
class EconomyManager : public SingletonObject<EconomyManager> {
 public:
  bool BundleExists(const std::string& bundleId) const { return _bundles.contains(bundleId); }
  /// None for an unknown one.
  const StoreItem* GetBundleInfo(const std::string& bundleId) const {
    auto bundle = _bundles.find(bundleId);
    return bundle == _bundles.end() ? nullptr : &bundle->second;
  }
  bool IsOneTimeBundleOwned(const std::string& bundleId) const { return false; }

 private:
  std::map<std::string, StoreItem> _bundles;
};
