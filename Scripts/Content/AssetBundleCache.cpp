#include "Scripts/Content/AssetBundleCache.h"

void AssetBundleCache::LoadLatestAssetBundleAsync(
    const std::string&, bool, bool, const std::function<void(std::shared_ptr<Bundle>)>&,
    const std::function<void()>& onFailure) {
  onFailure();
}
