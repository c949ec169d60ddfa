#pragma once

#include <memory>
#include <string>

#include "Engine/Content/Bundle.h"
#include "Engine/Tasks/Task.h"

/// Bundles of content that come after the game, kept on the device.
namespace AssetBundleCache {

bool IsAssetBundleCached(const std::string& assetBundleName, bool localOnly);
/// The newest version, from the device or downloaded; none when it cannot be had.
Task<std::shared_ptr<Bundle>> LoadLatestAssetBundleAsync(std::string fileName, bool useLocalOnly,
                                                         bool forceDownload);

}  // namespace AssetBundleCache
