#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "Engine/Content/Bundle.h"
#include "Engine/Tasks/Task.h"

struct DownloadResult;

/// Keeps downloaded bundles on the device, and knows from the site's manifest whether they are
/// still current. With `localOnly`, any stored copy is used, and nothing is downloaded.
///
/// All that load a bundle share one open copy, whose files are removed with its last holder. If the
/// newest version cannot be had, as when the game goes offline, they get a stored one, if any. A
/// bundle that arrives later is only stored, for the next who load it. Callbacks may be empty.
namespace AssetBundleCache {

using Callback = std::function<void()>;
using BundleCallback = std::function<void(std::shared_ptr<Bundle>)>;

/// Reads the stored index again, and keeps the manifest. Called at each restart.
void Initialize();

bool IsManifestLoaded();
/// The hash that the index has for a current manifest.
std::string GetCurrentManifestHash();
bool TryLoadCachedManifest();
/// Fetches the site's manifest, for `LoadDownloadedManifest`.
Task<DownloadResult> DownloadManifestFile(bool forceDownload = false);
/// Uses and stores `data`. False if it is no manifest.
bool LoadDownloadedManifest(const std::string& data);
/// Empty if there is no manifest, zeros if it does not list the bundle.
std::string GetAssetBundleHashFromManifest(const std::string& assetBundleName);

std::string GetAssetBundlePath(const std::string& assetBundleName);
bool IsAssetBundleCached(const std::string& assetBundleName, bool localOnly);

/// Loads the newest version, and reads and writes it within the frame: a stored bundle is delivered
/// inside the call. A bundle that cannot be stored is still delivered. `forceDownload` means that
/// the player waits for it.
void LoadLatestAssetBundle(const std::string& fileName, bool useLocalOnly,
                           BundleCallback successCallback, Callback failureCallback,
                           bool forceDownload = false);
/// The same in the background, but a download that cannot be stored does not count.
Task<std::shared_ptr<Bundle>> LoadLatestAssetBundleAsync(std::string fileName, bool useLocalOnly,
                                                         bool forceDownload);
/// Whether loading the bundle again would bring nothing newer than this open copy.
bool IsNewest(const std::string& fileName, const std::shared_ptr<Bundle>& bundle);
/// Downloads and stores a bundle without opening it. If the stored one is current, calls neither
/// callback.
void AsyncDownloadAndCacheAssetBundle(const std::string& fileName, Callback successCallback,
                                      Callback failureCallback);
/// Downloads and stores a bundle for later, before all others that nobody awaits. Returns false on
/// failure, and if the stored one is current.
Task<bool> FetchAhead(std::string fileName);

// Both write the file and then its entry in the index, and raise `DiskFullError` if needed.
// `hash` is the manifest's for these bytes; if none, it is looked up now.
void CacheAssetBundle(const std::string& assetBundleName, const std::string& assetBundle,
                      const std::optional<std::string>& hash = {});
Task<bool> CacheAssetBundleAsync(std::string assetBundleName, std::string assetBundle,
                                 std::string hash);
/// Whether the last bundle could not be stored for lack of room.
bool IsDiskFull();
/// Whether the manifest lists the bundle with this hash. True if there is no manifest.
bool IsListed(const std::string& assetBundleName, const std::string& hash);
/// Like `IsListed`, but also true if the manifest does not list the bundle at all.
bool MatchesManifest(const std::string& assetBundleName, const std::string& hash);

}  // namespace AssetBundleCache
