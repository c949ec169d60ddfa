#include "Scripts/Content/Lookup/BaseContentManager.h"

#include <algorithm>

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"

// Adding.

void ContentTable::LoadFromContentCollection(const Collection& collection,
                                             bool overrideCollection) {
  if (!collection) return DebugLog::LogError("Trying to load from null content collection");
  for (const auto& entry : collection->ContentItems) Add(entry, overrideCollection);
  collection->OnContentAdded();
}

void ContentTable::Add(const std::shared_ptr<const ContentEntry>& entry, bool claimsItsId) {
  const std::string id = entry ? entry->ContentKey() : "";
  if (id.empty()) return DebugLog::LogError("Content or Content ID null... Skipping item...");
  if (_overriddenKeys.contains(id)) return;
  if (ContainsItemId(id)) {
    DebugLog::LogWarning("Content Manager: Duplicate key detected: " + id +
                         ". Will override content.");
  }
  _allContent[id] = entry;
  if (claimsItsId) _overriddenKeys.insert(id);
  Events::Raise(UIContentLoadedEvent{.ContentID = id});
}

void ContentTable::RegisterLoadedAssetBundle(const std::string& key, std::shared_ptr<Bundle> bundle,
                                             Collection collection) {
  if (IsAssetBundleLoaded(key)) {
    return DebugLog::LogError("Registering loaded asset bundle that's already been loaded: " + key +
                              " " + (bundle ? bundle->Name() : ""));
  }
  _loadedContentByName[key] = {std::move(bundle), std::move(collection)};
}

bool ContentTable::IsAssetBundleLoaded(const std::string& key) const {
  return _loadedContentByName.contains(key);
}

ContentTable::Collection ContentTable::ReadCollection(const std::string& assetName) const {
  return std::static_pointer_cast<const ContentCollectionBase>(
      Assets::Get(_collectionKind, AssetKeyOf(assetName)));
}

ContentTable::Collection ContentTable::ReadCollection(const Bundle& bundle,
                                                      const std::string& assetName) const {
  return bundle.Has("Data", AssetKeyOf(assetName)) ? ReadCollection(assetName) : nullptr;
}

void ContentTable::LoadFromResources(const std::string& assetName, bool overrideContents) {
  const std::string name = AssetKeyOf(assetName);
  if (name.empty() || IsAssetBundleLoaded(name)) return;
  Collection collection = ReadCollection(name);
  LoadFromContentCollection(collection, overrideContents);
  RegisterLoadedAssetBundle(name, nullptr, collection);
}

Task<> ContentTable::LoadFromResourcesAsync(std::string assetName, Callback callback,
                                            bool overrideContents) {
  if (!assetName.empty() && !IsAssetBundleLoaded(AssetKeyOf(assetName))) {
    co_await Assets::Load(_collectionKind, AssetKeyOf(assetName));
    LoadFromResources(assetName, overrideContents);
  }
  if (callback) callback();
}

void ContentTable::LoadFromDownloadedAssetBundle(std::shared_ptr<Bundle> bundle,
                                                 const std::string& assetName,
                                                 bool overrideBundle) {
  if (!bundle) return DebugLog::LogError("Loading null bundle");
  if (IsAssetBundleLoaded(assetName)) {
    return DebugLog::LogWarning("LoadFromDownloadedAssetBundle already loaded, skipping: " +
                                assetName);
  }
  Collection collection = ReadCollection(*bundle, assetName);
  if (!collection) {
    return DebugLog::LogError("Failed to load content collection from asset: " + bundle->Name() +
                              " " + assetName);
  }
  RegisterLoadedAssetBundle(assetName, std::move(bundle), collection);
  LoadFromContentCollection(collection, overrideBundle);
}

void ContentTable::AsyncLoadFromAssetBundle(const std::string& bundleName,
                                            const std::string& assetName, const Callback& callback,
                                            const std::string& bundleRegistrationName) {
  const std::string key = bundleRegistrationName.empty() ? bundleName : bundleRegistrationName;
  auto& askers = _askersForBundles[key];
  if (askers) return askers->push_back(callback);  // it is being loaded
  askers = std::make_shared<std::vector<Callback>>(1, callback);
  auto answer = [self = Ref(this), key, askers] {
    if (self) self->_askersForBundles.erase(key);
    for (const Callback& each : *askers) {
      if (each) each();
    }
  };
  auto onLoaded = [self = Ref(this), assetName, key, answer](std::shared_ptr<Bundle> bundle) {
    if (self) self->Unpack(std::move(bundle), assetName, key);
    answer();
  };
  AssetBundleCache::LoadLatestAssetBundle(bundleName, GameManager::IsGameOffline(), onLoaded,
                                          answer);
}

void ContentTable::Unpack(std::shared_ptr<Bundle> bundle, const std::string& assetName,
                          const std::string& key) {
  Collection collection = ReadCollection(*bundle, assetName);
  if (!collection) return DebugLog::LogError("Error unpacking asset bundle " + assetName);
  LoadFromContentCollection(collection, false);
  RegisterLoadedAssetBundle(key, std::move(bundle), collection);
}

// Removing.

void ContentTable::UnloadContentCollection(const ContentCollectionBase& collection) {
  for (const auto& entry : collection.ContentItems) {
    if (entry) _allContent.erase(entry->ContentKey());
  }
}

void ContentTable::UnloadAssetBundleContent(const std::string& path) {
  const std::string key = StringExtensions::ToLower(path);
  auto loaded = _loadedContentByName.extract(key);
  if (!loaded) return DebugLog::LogError("UnloadAssetBundleContent without loaded data: " + key);
  if (const Collection& collection = loaded.mapped().ContentCollection)
    UnloadContentCollection(*collection);
}

void ContentTable::ClearAllContent() {
  for (const auto& [name, loaded] : _loadedContentByName) {
    if (loaded.ContentCollection) loaded.ContentCollection->UnloadContent();
  }
  _allContent.clear();
  _loadedContentByName.clear();
}

// Looking up.

std::vector<std::string> ContentTable::GetContentKeys() const {
  std::vector<std::string> ids;
  for (const auto& [id, entry] : _allContent) ids.push_back(id);
  std::ranges::sort(ids);
  return ids;
}

const ContentEntry* ContentTable::FindEntry(const std::string& itemId) const {
  auto found = _allContent.find(itemId);
  return found == _allContent.end() ? nullptr : found->second.get();
}

const ContentEntry* ContentTable::GetEntry(const std::string& itemId) const {
  const ContentEntry* entry = FindEntry(itemId);
  if (!entry) DebugLog::LogError("Could not find Item Entry for requested Id: " + itemId);
  return entry;
}
