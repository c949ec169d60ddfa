// How the bundle cache gets the newest copy of a bundle.

#include <map>

#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Lock.h"
#include "Engine/Tasks/Worker.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Downloads/BundleManifest.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Data/Record/FileStorage.h"

namespace AssetBundleCache {
namespace {

using OpenBundle = std::shared_ptr<Bundle>;
using BundleBytes = std::shared_ptr<const std::string>;

enum class Pace { WithinFrame, BesideFrame };

std::map<std::string, std::weak_ptr<Bundle>> openBundles;
Lock renewal;
const Reset resetLoads([] {
  openBundles.clear();
  renewal = Lock();
});

/// Returns the copy that all share: if two were opened at the same time, the first. An `outdated`
/// copy stays only with its holders.
OpenBundle Share(const std::string& name, OpenBundle bundle, const OpenBundle& outdated = nullptr) {
  if (OpenBundle first = openBundles[name].lock(); first && first != outdated) return first;
  openBundles[name] = bundle;
  return bundle;
}

/// A download, with the hash that the manifest had for it then: another manifest may arrive while
/// the bundle is opened and stored.
struct Download {
  BundleBytes bytes;
  std::string hash;
};

bool IsKnown(const std::string& name, const std::string& hash) {
  return (IsManifestLoaded() || TryLoadCachedManifest()) && IsListed(name, hash);
}

/// Fetches a newer manifest, because the site may have got the bundle, or another one, since the
/// last, or the first one, if it has failed until now. Bundles that arrive at the same time share
/// one fetch.
Task<> RenewManifest(std::string name, std::string hash) {
  const Lock::Guard guard = co_await renewal.Take();
  if (IsKnown(name, hash) || !DownloadManager::Exists()) co_return;
  const DownloadResult newer = co_await DownloadManifestFile(true);
  if (newer.Success) LoadDownloadedManifest(newer.DataBytes());
}

/// Must be called before the bytes are opened, which lays their files over the game's. Empty if the
/// manifest lists other bytes.
Task<Download> Verify(std::string name, BundleBytes bytes) {
  std::string hash =
      co_await OnWorker([](BundleBytes all) { return BundleManifest::HashOf(*all); }, bytes);
  if (!IsKnown(name, hash)) co_await RenewManifest(name, hash);
  if (MatchesManifest(name, hash)) co_return Download{bytes, GetAssetBundleHashFromManifest(name)};
  DebugLog::LogError("The download is not the bundle that the manifest lists: " + name);
  co_return Download();
}

Task<bool> StoreDownloaded(std::string name, Download download) {
  std::string copy = co_await OnWorker([](BundleBytes all) { return *all; }, download.bytes);
  bool isStored = co_await CacheAssetBundleAsync(name, std::move(copy), download.hash);
  if (!isStored) DebugLog::LogError("Failed to save downloaded asset bundle");
  co_return isStored;
}

/// Stores a bundle that nobody opens yet. Holders of an older copy keep it; others get this one.
Task<bool> StoreForLater(std::string name, Download download) {
  bool isStored = co_await StoreDownloaded(name, download);
  if (isStored) openBundles.erase(name);
  co_return isStored;
}

Task<> StoreLateArrival(std::string name, BundleBytes bytes) {
  Download download = co_await Verify(name, bytes);
  if (download.bytes) co_await StoreForLater(name, download);
}

Task<Download> DownloadBundle(std::string name, bool forceDownload) {
  DownloadResult result;
  if (DownloadManager::Exists()) {
    result = co_await DownloadManager::Instance()->DownloadWhileOnline(
        name, DownloadType::AssetBundle, forceDownload,
        [name](const DownloadResult& late) { StoreLateArrival(name, late.Bytes); });
  }
  Download download;
  if (result.Success) download = co_await Verify(name, result.Bytes);
  if (!download.bytes) DebugLog::LogError("Failed to download asset bundle " + name);
  co_return download;
}

Task<OpenBundle> LoadStored(std::string name, Pace pace) {
  if (OpenBundle open = openBundles[name].lock()) co_return open;
  const std::string path = GetAssetBundlePath(name);
  OpenBundle bundle;
  if (pace == Pace::WithinFrame)
    bundle = Bundle::OpenFile(path);
  else
    bundle = co_await OnWorker(&Bundle::OpenFile, path);
  if (bundle) co_return Share(name, bundle);
  DebugLog::LogError("Could not load asset bundle at path: " + path);
  FileStorage::DeleteFile(path);
  co_return nullptr;
}

Task<OpenBundle> LoadDownloaded(std::string name, bool forceDownload, Pace pace) {
  const OpenBundle outdated = openBundles[name].lock();
  const Download download = co_await DownloadBundle(name, forceDownload);
  if (!download.bytes) co_return nullptr;
  OpenBundle bundle;
  if (pace == Pace::WithinFrame)
    bundle = Bundle::Open(name, *download.bytes);
  else
    bundle = co_await OnWorker(
        [](std::string itsName, BundleBytes all) { return Bundle::Open(itsName, *all); }, name,
        download.bytes);
  if (!bundle) {
    DebugLog::LogError("Could not load downloaded asset bundle " + name);
    co_return nullptr;
  }
  if (pace == Pace::WithinFrame)
    CacheAssetBundle(name, *download.bytes, download.hash);
  else if (!co_await StoreDownloaded(name, download))
    co_return nullptr;
  co_return Share(name, bundle, outdated);
}

/// An older copy is better than none.
Task<OpenBundle> LoadLatest(std::string name, bool useLocalOnly, bool forceDownload, Pace pace) {
  if (!useLocalOnly && !IsAssetBundleCached(name, false)) {
    if (OpenBundle newest = co_await LoadDownloaded(name, forceDownload, pace)) co_return newest;
  }
  if (IsAssetBundleCached(name, true)) co_return co_await LoadStored(name, pace);
  if (useLocalOnly)
    DebugLog::LogError("No local asset bundle exists in local only data mode: " + name);
  co_return nullptr;
}

Task<> TellOutcome(Task<OpenBundle> load, BundleCallback success, Callback failure) {
  OpenBundle bundle = co_await load;
  if (bundle && success) success(bundle);
  if (!bundle && failure) failure();
}

Task<> DownloadAndStore(std::string name, Callback success, Callback failure) {
  const Download download = co_await DownloadBundle(name, false);
  bool isStored = download.bytes && co_await StoreForLater(name, download);
  if (const Callback& callback = isStored ? success : failure) callback();
}

}  // namespace

void LoadLatestAssetBundle(const std::string& fileName, bool useLocalOnly,
                           BundleCallback successCallback, Callback failureCallback,
                           bool forceDownload) {
  TellOutcome(LoadLatest(fileName, useLocalOnly, forceDownload, Pace::WithinFrame),
              std::move(successCallback), std::move(failureCallback));
}

Task<std::shared_ptr<Bundle>> LoadLatestAssetBundleAsync(std::string fileName, bool useLocalOnly,
                                                         bool forceDownload) {
  return LoadLatest(fileName, useLocalOnly, forceDownload, Pace::BesideFrame);
}

bool IsNewest(const std::string& fileName, const std::shared_ptr<Bundle>& bundle) {
  return IsAssetBundleCached(fileName, false) && openBundles[fileName].lock() == bundle;
}

void AsyncDownloadAndCacheAssetBundle(const std::string& fileName, Callback successCallback,
                                      Callback failureCallback) {
  if (IsAssetBundleCached(fileName, false)) return;
  DownloadAndStore(fileName, std::move(successCallback), std::move(failureCallback));
}

/// On a quick line, the bundle should not wait for a hundred levels, which can pass it.
Task<bool> FetchAhead(std::string fileName) {
  Answer<bool> isStored;
  AsyncDownloadAndCacheAssetBundle(fileName, [tell = Completion<bool>(isStored)] { tell(true); },
                                   {});
  if (DownloadManager::Instance()->IsFileDownloading(fileName))
    DownloadManager::Instance()->ForceNextDownload(fileName, DownloadType::AssetBundle);
  co_return co_await isStored;
}

}  // namespace AssetBundleCache
