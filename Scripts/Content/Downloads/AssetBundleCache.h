#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "Engine/Content/Bundle.h"
#include "Engine/Tasks/Task.h"

struct DownloadResult;

/// Keeps downloaded bundles on the device, and knows from the site's manifest whether they are
/// still current. With `localOnly` any stored copy will do, and nothing is downloaded.
///
/// All who load a bundle share one open copy, whose files leave with its last holder. A load fails
/// when the game is or goes offline; a bundle that still arrives is only stored. Callbacks may be
/// empty.
namespace AssetBundleCache {

using Callback = std::function<void()>;
using BundleCallback = std::function<void(std::shared_ptr<Bundle>)>;

/// Reads anew what is stored; the manifest stays. Done at each restart.
void Initialize();

bool IsManifestLoaded();
/// What marks the stored manifest as current.
std::string GetCurrentManifestHash();
bool TryLoadCachedManifest();
/// Fetches the site's manifest, for `LoadDownloadedManifest`.
Task<DownloadResult> DownloadManifestFile(bool forceDownload = false);
/// Holds and stores it. False for bytes that are no manifest.
bool LoadDownloadedManifest(const std::string& data);
/// Empty without a manifest, zeros for a bundle that it does not list.
std::string GetAssetBundleHashFromManifest(const std::string& assetBundleName);

std::string GetAssetBundlePath(const std::string& assetBundleName);
bool IsAssetBundleCached(const std::string& assetBundleName, bool localOnly);

/// The newest version, read and written within the frame: a stored one comes inside the call. One
/// that cannot be stored is still delivered.
void LoadLatestAssetBundle(const std::string& fileName, bool useLocalOnly,
                           BundleCallback successCallback, Callback failureCallback);
/// The same beside the frame; none when it cannot be had, or not be stored.
Task<std::shared_ptr<Bundle>> LoadLatestAssetBundleAsync(std::string fileName, bool useLocalOnly,
                                                         bool forceDownload);
/// Stores it without opening it. For one that is current already, neither callback is called.
void AsyncDownloadAndCacheAssetBundle(const std::string& fileName, Callback successCallback,
                                      Callback failureCallback);

// Both write the file and then its entry in the index, and raise `DiskFullError`.
// `hash` is the manifest's for these bytes; without one it is asked now.
void CacheAssetBundle(const std::string& assetBundleName, const std::string& assetBundle,
                      const std::optional<std::string>& hash = {});
Task<bool> CacheAssetBundleAsync(std::string assetBundleName, std::string assetBundle,
                                 std::string hash);
/// Whether the manifest lists the bundle with this hash. Without a manifest all count as listed.
bool IsListed(const std::string& assetBundleName, const std::string& hash);
/// The same, but any bytes will do for a bundle that it does not list at all.
bool MatchesManifest(const std::string& assetBundleName, const std::string& hash);

}  // namespace AssetBundleCache
