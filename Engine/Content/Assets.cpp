#include <algorithm>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <unordered_map>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/ContentSources.h"
#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Reset.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Timers.h"

namespace {

using Loaded = std::shared_ptr<const void>;

struct Entry {
  std::weak_ptr<const void> shared;
  Loaded kept;
  ContentSources sources;  // from which it was read, or found missing
  bool isMissing = false;
  bool isStandIn = false;
  bool put = false;
};

struct Kind {
  std::string name;
  AssetKindBase::Read read;
  AssetTraits traits;
  std::type_index type;
};

std::unordered_map<std::type_index, Kind>& Kinds() {
  static std::unordered_map<std::type_index, Kind> kinds;  // made by the first description
  return kinds;
}

const Kind* FindKind(std::type_index type) {
  auto found = Kinds().find(type);
  return found == Kinds().end() ? nullptr : &found->second;
}

using Key = std::pair<std::type_index, std::string>;
std::mutex mutex;  // guards the entries; the kinds are complete before main
std::map<Key, Entry> entries;
const Reset resetAssets(Assets::Clear);

/// Null if the asset is known to be missing, none if it has to be read. What was read from content
/// files holds until one of them changes, because a bundle may replace or remove any.
std::optional<Loaded> Find(const Key& key, const Kind* kind) {
  std::lock_guard lock(mutex);
  auto found = entries.find(key);
  if (found == entries.end()) return std::nullopt;
  const Entry& entry = found->second;
  Loaded loaded = entry.shared.lock();
  bool isCurrent = entry.put || !entry.sources.HaveChanged();
  bool mayBeReplaced = entry.isStandIn || (kind && kind->traits.kept);
  if (loaded && (isCurrent || !mayBeReplaced)) return loaded;
  if (!loaded && isCurrent && entry.isMissing) return loaded;
  return std::nullopt;
}

bool IsStandIn(const Key& key) {
  std::lock_guard lock(mutex);
  auto found = entries.find(key);
  return found != entries.end() && found->second.isStandIn;
}

/// The old entry is destroyed after the lock, because its end may ask for assets.
void Set(const Key& key, Entry entry) {
  {
    std::lock_guard lock(mutex);
    std::swap(entries[key], entry);
  }
  // Templates hold components, which must be destroyed on the main thread.
  if (entry.kept && !MainThread::IsCurrent()) MainThread::Post([gone = std::move(entry.kept)] {});
}

std::set<Key> reportedMissing;

/// Reports each key once, with the place that asked first if it is known.
void ReportMissing(const Kind* kind, const Key& key, const std::string& place = "Content",
                   const Value& culprit = {}) {
  if (!ContentCheck::Running()) {  // a content check is told of each place
    std::lock_guard lock(mutex);
    if (!reportedMissing.insert(key).second) return;
  }
  std::string name = kind ? kind->name + "/" + key.second : key.second;
  if (ContentCheck* check = ContentCheck::Running(); check && kind)
    name += check->Hint(kind->name, key.second);
  ContentFiles::Report(place, "there is no " + name, culprit);
}

/// The assets that this thread is reading. Each is needed by the one before it.
thread_local std::vector<Key> underWay;

Loaded Read(const Kind& kind, const Key& key) {
  underWay.push_back(key);
  struct End {
    ~End() { underWay.pop_back(); }
  } end;
  return kind.read(key.second);
}

/// Background loads run one by one, so that no two read the same asset.
std::recursive_mutex backgroundMutex;

Loaded GetInBackground(std::type_index type, std::string key) {
  std::lock_guard lock(backgroundMutex);
  return Assets::Get(type, key);
}

/// Reads all files of each kind, except those of data, which have many forms.
const ContentRule assets("Assets", [](ContentCheck& check) {
  for (const auto& [type, named] : Kinds()) {
    const Kind& kind = named;
    if (type != kind.type || kind.name == "Data") continue;
    for (const std::string& key : ContentFiles::Keys(kind.name))
      check.Apart([&] { Assets::Get(kind.type, key); });
  }
});

const JsonAssetKind<Value> dataFiles("Data", [](const Value& value, const std::string&) {
  return std::make_shared<Value>(value);
});

}  // namespace

AssetKindBase::AssetKindBase(std::type_index type, std::type_index reference, std::string_view name,
                             Read read, AssetTraits traits) {
  Kind kind{std::string(name), std::move(read), std::move(traits), type};
  Kinds().emplace(reference, kind);
  Kinds().emplace(type, std::move(kind));
}

std::shared_ptr<const void> Assets::Get(std::type_index type, const std::string& name) {
  Key key(type, name);
  const Kind* kind = FindKind(type);
  if (auto known = Find(key, kind)) return *known;
  if (std::ranges::find(underWay, key) != underWay.end()) {
    ContentFiles::Report(kind->name + "/" + name, "it builds on itself");
    return nullptr;
  }
  Loaded read;
  bool isThere = false;
  ContentSources sources = ContentSources::Of([&] {
    if (kind) read = Read(*kind, key);  // some kinds have a stand-in
    isThere = kind && kind->traits.has ? kind->traits.has(name) : read != nullptr;
  });
  if (!isThere) ReportMissing(kind, key);

  if (auto known = Find(key, kind); known && *known) return *known;  // another thread was faster
  // An asset that cannot be read may only be unfinished. It is read again when next asked for.
  Entry entry{.shared = read,
              .sources = std::move(sources),
              .isMissing = !read && !isThere,
              .isStandIn = read && !isThere};
  if (kind && kind->traits.kept) entry.kept = read;
  Set(key, std::move(entry));
  return read;
}

bool Assets::Has(std::type_index type, const std::string& key) {
  const Kind* kind = FindKind(type);
  if (auto known = Find({type, key}, kind); known && !IsStandIn({type, key}))
    return *known != nullptr;
  if (!kind) return false;
  return kind->traits.has ? kind->traits.has(key) : Read(*kind, {type, key}) != nullptr;
}

void Assets::Check(std::type_index reference, const Value& name, const std::string& place) {
  const Kind* kind = FindKind(reference);
  if (!kind || !kind->traits.has) return;
  Key key(kind->type, name.ToText());
  if (auto known = Find(key, kind); !(known && *known) && !kind->traits.has(key.second))
    ReportMissing(kind, key, place, name);
}

Task<std::shared_ptr<const void>> Assets::Load(std::type_index type, std::string key) {
  const Kind* kind = FindKind(type);
  if (auto known = Find({type, key}, kind)) co_return *known;
  Loaded loaded;
  if (kind && kind->traits.anyThread)
    loaded = co_await OnWorker(GetInBackground, type, key);
  else
    loaded = Get(type, key);
  // An asset that is loaded ahead has no holder yet.
  if (loaded) Timers::AfterReal(5, [loaded] {});
  co_return loaded;
}

void Assets::Put(std::type_index type, const std::string& key, std::shared_ptr<const void> value) {
  Set({type, key}, {.shared = value, .kept = value, .put = true});
}

void Assets::Forget(std::type_index type, const std::string& key) {
  Entry gone;  // destroyed after the lock, because its end may forget further assets
  std::lock_guard lock(mutex);
  if (auto found = entries.find({type, key}); found != entries.end()) {
    std::swap(gone, found->second);
    entries.erase(found);
  }
}

void Assets::ReadAnew() {
  std::vector<Entry> gone;  // destroyed after the lock, because their end may ask for assets
  std::lock_guard lock(mutex);
  std::erase_if(entries, [&](auto& entry) {
    if (entry.second.put) return false;
    gone.push_back(std::move(entry.second));
    return true;
  });
}

void Assets::Clear() {
  std::map<Key, Entry> gone;
  {
    std::lock_guard lock(mutex);
    gone.swap(entries);
    reportedMissing.clear();
  }
  ContentFiles::Clear();
}
