// What the bundle cache keeps: the manifest, the files and their index.

#include "Scripts/Content/Downloads/AssetBundleCache.h"

#include <map>

#include "Engine/Data/Json.h"
#include "Engine/Storage/DiskFull.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Content/Downloads/BundleManifest.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Content/Downloads/FileVersion.h"
#include "Scripts/Data/Record/FileStorage.h"

namespace AssetBundleCache {
namespace {

constexpr const char *CachedManifestFileName = "manifest", *IndexFileName = "cache";

using Hashes = std::map<std::string, std::string>;

std::optional<BundleManifest> heldManifest;
std::optional<Hashes> cachedAssetBundleHash;  // none before the first use
bool isDiskFull = false;

const Reset resetBundleCache([] {
  isDiskFull = false;
  heldManifest.reset();
  cachedAssetBundleHash.reset();
});

void OnApplicationRestart(const ApplicationRestartEvent&) { Initialize(); }

Hashes& Index() {
  if (!cachedAssetBundleHash) Initialize();
  return *cachedAssetBundleHash;
}

/// Notes the hash, and returns the text of the whole index.
std::string Record(const std::string& name, const std::string& hash) {
  Index()[name] = hash;
  ValueMap index;
  for (const auto& [each, itsHash] : Index()) index[each] = itsHash;
  return WriteJson(index);
}

void SaveBundleHashToCache(const std::string& name, const std::string& hash) {
  FileStorage::SaveDataToCache(GetAssetBundlePath(IndexFileName), Record(name, hash));
}

/// Returns the problem; empty if there is none.
Task<std::string> WriteBesideFrame(std::string name, std::string bytes) {
  Answer<std::string> problem;
  Files::WriteLater(GetAssetBundlePath(name), std::move(bytes), problem);
  co_return co_await problem;
}

Task<bool> SaveBundleHashToCacheAsync(std::string name, std::string hash) {
  std::string problem = co_await WriteBesideFrame(IndexFileName, Record(name, hash));
  if (!problem.empty())
    DebugLog::LogWarning("The index of the bundles cannot be written: " + problem);
  co_return problem.empty();
}

std::string SiteVersion() {
  return DownloadManager::Exists() ? DownloadManager::Instance()->HostingVersion() : "";
}
std::string KeyOfManifest(const std::string& version) {
  return version + "_" + SiteLayout::EngineVersion();
}

void CacheManifest(const std::string& data) {
  std::string problem;
  if (!Files::Write(GetAssetBundlePath(CachedManifestFileName), data, &problem))
    return DebugLog::LogError("Cache manifest failed: " + problem);
  SaveBundleHashToCache(CachedManifestFileName, KeyOfManifest(VersionOfFile(data, SiteVersion())));
}

/// Bundles must not be stored elsewhere, or replace the cache's own files.
bool CanBeStored(const std::string& name) {
  return Files::IsPlainName(name) && name != CachedManifestFileName && name != IndexFileName;
}

/// False if there is a problem.
bool ReportWrite(const std::string& problem) {
  isDiskFull = Files::IsDiskFull(problem);
  if (problem.empty()) return true;
  DebugLog::LogError("CacheFile failed: " + problem);
  if (isDiskFull) Events::Raise(DiskFullError());
  return false;
}

}  // namespace

void Initialize() {
  if (!cachedAssetBundleHash) Events::AddListener(&OnApplicationRestart);
  cachedAssetBundleHash.emplace();
  std::string text = FileStorage::TryGetCachedData(GetAssetBundlePath(IndexFileName)).value_or("");
  if (text.empty()) return;
  JsonError error;
  const Value index = ParseJson(text, &error);
  if (error) return DebugLog::LogError("The index of the stored bundles is broken: " + error.text);
  for (const auto& [name, hash] : index.Entries()) Index()[name] = hash.ToText();
}

// The manifest.

bool IsManifestLoaded() { return heldManifest.has_value(); }

std::string GetCurrentManifestHash() { return KeyOfManifest(SiteVersion()); }

bool TryLoadCachedManifest() {
  auto entry = Index().find(CachedManifestFileName);
  if (entry == Index().end() || entry->second != GetCurrentManifestHash()) return false;
  const std::string path = GetAssetBundlePath(CachedManifestFileName);
  std::optional<std::string> bytes = Files::Read(path);
  if (!bytes) return false;

  bool isBundle = false;
  if (auto manifest = BundleManifest::Open(*bytes, &isBundle)) {
    heldManifest = std::move(manifest);
    return true;
  }
  DebugLog::LogError(isBundle ? "Failed to load the manifest from cached file"
                              : "Could not load manifest at path: " + path);
  if (!isBundle) FileStorage::DeleteFile(path);
  return false;
}

Task<DownloadResult> DownloadManifestFile(bool forceDownload) {
  return DownloadManager::Instance()->DownloadWhileOnline(
      SiteLayout::Platform, DownloadType::Manifest, forceDownload,
      [](const DownloadResult& late) { LoadDownloadedManifest(late.DataBytes()); });
}

bool LoadDownloadedManifest(const std::string& data) {
  bool isBundle = false;
  auto manifest = BundleManifest::Open(data, &isBundle);
  if (!manifest) {
    DebugLog::LogError(isBundle ? "Failed to load the manifest from the asset bundle"
                                : "Failed to load asset bundle containing manifest data");
    return false;
  }
  heldManifest = std::move(manifest);
  CacheManifest(data);
  return true;
}

std::string GetAssetBundleHashFromManifest(const std::string& assetBundleName) {
  if (!heldManifest && !TryLoadCachedManifest()) {
    DebugLog::LogError("Manifest is not registered!");
    return "";
  }
  std::optional<std::string> hash = heldManifest->Find(assetBundleName);
  if (!hash) DebugLog::LogError("Asset bundle hash is invalid for: " + assetBundleName);
  return hash.value_or(std::string(32, '0'));
}

bool IsListed(const std::string& assetBundleName, const std::string& hash) {
  return !heldManifest || heldManifest->Find(assetBundleName) == hash;
}

bool MatchesManifest(const std::string& assetBundleName, const std::string& hash) {
  return !heldManifest || heldManifest->Find(assetBundleName).value_or(hash) == hash;
}

// The bundles' files.

std::string GetAssetBundlePath(const std::string& assetBundleName) {
  return Constants::AssetCachePath + assetBundleName;
}

bool IsDiskFull() { return isDiskFull; }

bool IsAssetBundleCached(const std::string& assetBundleName, bool localOnly) {
  if (!CanBeStored(assetBundleName) || !Index().contains(assetBundleName)) return false;
  if (!Files::Exists(GetAssetBundlePath(assetBundleName))) return false;
  // If the site cannot tell what is new, the game uses what it has.
  bool isAnyGood = localOnly || (!heldManifest && !TryLoadCachedManifest());
  return isAnyGood || Index()[assetBundleName] == GetAssetBundleHashFromManifest(assetBundleName);
}

void CacheAssetBundle(const std::string& assetBundleName, const std::string& assetBundle,
                      const std::optional<std::string>& hash) {
  std::string problem = assetBundleName + " is no name for a bundle";
  if (CanBeStored(assetBundleName))
    Files::Write(GetAssetBundlePath(assetBundleName), assetBundle, &problem);
  if (ReportWrite(problem))
    SaveBundleHashToCache(assetBundleName,
                          hash ? *hash : GetAssetBundleHashFromManifest(assetBundleName));
}

Task<bool> CacheAssetBundleAsync(std::string assetBundleName, std::string assetBundle,
                                 std::string hash) {
  std::string problem = assetBundleName + " is no name for a bundle";
  if (CanBeStored(assetBundleName))
    problem = co_await WriteBesideFrame(assetBundleName, std::move(assetBundle));
  co_return ReportWrite(problem) && co_await SaveBundleHashToCacheAsync(assetBundleName, hash);
}

}  // namespace AssetBundleCache
