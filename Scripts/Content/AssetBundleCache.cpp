#include "Scripts/Content/AssetBundleCache.h"

#include "Engine/Storage/Files.h"

namespace {

std::string PathOf(const std::string& bundle) { return "Bundles/" + bundle; }

}  // namespace

bool AssetBundleCache::IsAssetBundleCached(const std::string& assetBundleName, bool) {
  return Files::IsPlainName(assetBundleName) && Files::Exists(PathOf(assetBundleName));
}

Task<std::shared_ptr<Bundle>> AssetBundleCache::LoadLatestAssetBundleAsync(std::string fileName,
                                                                           bool useLocalOnly,
                                                                           bool) {
  if (!IsAssetBundleCached(fileName, useLocalOnly)) co_return nullptr;
  co_return Bundle::OpenFile(PathOf(fileName));
}
