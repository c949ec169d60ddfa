#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/Content/Lookup/ContentCollection.h"

class Bundle;

/// An entry was added to a table of content.
struct UIContentLoadedEvent : GameEvent {
  std::string ContentID;
};
struct ContentLoadedEvent : GameEvent {
  std::string ContentID;
};

/// Entries by their content ids, and the collections from which they came. Of two entries with the
/// same id the later wins, unless the earlier one's collection was added to override.
class ContentTable : public Counted {
 public:
  using Collection = std::shared_ptr<const ContentCollectionBase>;
  /// May be empty. Also called if nothing could be loaded.
  using Callback = std::function<void()>;

  void LoadFromContentCollection(const Collection& collection, bool overrideCollection);
  /// Keeps the bundle, if there is one, open for as long as the key is registered.
  void RegisterLoadedAssetBundle(const std::string& key, std::shared_ptr<Bundle> bundle,
                                 Collection collection);
  bool IsAssetBundleLoaded(const std::string& key) const;

  // Loads a collection that comes with the game.
  void LoadFromResources(const std::string& assetName, bool overrideContents);
  Task<> LoadFromResourcesAsync(std::string assetName, Callback callback, bool overrideContents);
  /// Loads a collection of a bundle that the caller has opened.
  void LoadFromDownloadedAssetBundle(std::shared_ptr<Bundle> bundle, const std::string& assetName,
                                     bool overrideBundle);
  /// Loads a collection of a hosted bundle, registered under the bundle's name unless another is
  /// given.
  void AsyncLoadFromAssetBundle(const std::string& bundleName, const std::string& assetName,
                                const Callback& callback,
                                const std::string& bundleRegistrationName = "");

  /// Removes the collection's ids, even if other entries have replaced its own.
  void UnloadContentCollection(const ContentCollectionBase& collection);
  void UnloadAssetBundleContent(const std::string& path);
  void ClearAllContent();

  bool ContainsItemId(const std::string& itemId) const { return _allContent.contains(itemId); }
  std::vector<std::string> GetContentKeys() const;

 protected:
  explicit ContentTable(std::type_index collectionKind) : _collectionKind(collectionKind) {}

  // Null if the id is unknown, which `GetEntry` logs.
  const ContentEntry* FindEntry(const std::string& itemId) const;
  const ContentEntry* GetEntry(const std::string& itemId) const;

 private:
  struct LoadedContent {
    std::shared_ptr<Bundle> LoadedAssetBundle;
    Collection ContentCollection;
  };

  void Add(const std::shared_ptr<const ContentEntry>& entry, bool claimsItsId);
  Collection ReadCollection(const std::string& assetName) const;
  Collection ReadCollection(const Bundle& bundle, const std::string& assetName) const;
  void Unpack(std::shared_ptr<Bundle> bundle, const std::string& assetName, const std::string& key);

  std::type_index _collectionKind;
  std::unordered_map<std::string, std::shared_ptr<const ContentEntry>> _allContent;
  std::map<std::string, LoadedContent> _loadedContentByName;
  std::set<std::string> _overriddenKeys;
  std::map<std::string, std::shared_ptr<std::vector<Callback>>> _askersForBundles;
};

/// A `ContentTable` with the class of its entries.
template <class Entry>
class BaseContentManager : public ContentTable {
 public:
  BaseContentManager() : ContentTable(typeid(ContentCollection<Entry>)) {}

  /// Null, and logged, if the id is unknown.
  const Entry* GetItem(const std::string& itemId) const {
    return dynamic_cast<const Entry*>(GetEntry(itemId));
  }

 protected:
  const Entry* FindItem(const std::string& itemId) const {
    return dynamic_cast<const Entry*>(FindEntry(itemId));
  }
  /// One member of an id's entry; empty, and logged, if the id is unknown.
  template <class T>
  T MemberOf(const std::string& itemId, T Entry::* member) const {
    const Entry* entry = GetItem(itemId);
    return entry ? entry->*member : T();
  }
};
