#pragma once

#include <functional>
#include <memory>
#include <string>

#include "Engine/Content/Bundle.h"

/// Bundles of content that come after the game, kept on the device.
namespace AssetBundleCache {

inline bool IsAssetBundleCached(const std::string& assetBundleName, bool localOnly) {
  return false;
}
/// The newest version, from the device or downloaded. Calls exactly one of the two.
void LoadLatestAssetBundleAsync(const std::string& fileName, bool useLocalOnly, bool forceDownload,
                                const std::function<void(std::shared_ptr<Bundle>)>& onSuccess,
                                const std::function<void()>& onFailure);

}  // namespace AssetBundleCache
