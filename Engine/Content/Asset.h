#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>

#include "Engine/Tasks/Task.h"

/// How the assets of one kind are found and read. Each kind is described once, beside its class:
///   static const AssetKind<ClipData> clips("clip", [](const std::string& key) { return ...; });
class AssetKindBase {
 public:
  using Read = std::function<std::shared_ptr<const void>(const std::string& key)>;
  AssetKindBase(std::type_index type, std::string_view name, Read read);
};
template <class T>
class AssetKind : public AssetKindBase {
 public:
  /// `read` answers null for a key that is not there, or logs what is broken and answers null.
  template <class F>
  AssetKind(std::string_view name, F read)
      : AssetKindBase(
            typeid(T), name,
            [read](const std::string& key) -> std::shared_ptr<const void> { return read(key); }) {}
};

/// What has been loaded, for as long as somebody holds it.
class Assets {
 public:
  /// Null, and one log line for each key, when there is none or it is broken.
  static std::shared_ptr<const void> Get(std::type_index kind, const std::string& key);
  static bool Has(std::type_index kind, const std::string& key);
  template <class T>
  static std::shared_ptr<const T> Get(const std::string& key) {
    return std::static_pointer_cast<const T>(Get(typeid(T), key));
  }
  template <class T>
  static bool Has(const std::string& key) {
    return Has(typeid(T), key);
  }
  /// Keeps `value` under a key of its own, as if a file held it: downloaded pictures, tests.
  static void Put(std::type_index kind, const std::string& key, std::shared_ptr<const void> value);
  static void Forget(std::type_index kind, const std::string& key);
  static void Clear();
};

/// An asset as fields hold it: named by its key in data, loaded when first asked for, released with
/// its last holder.
template <class T>
class Asset {
 public:
  Asset() = default;
  explicit Asset(std::string_view key) : _key(key) {}
  Asset(std::shared_ptr<const T> loaded) : _loaded(std::move(loaded)) {}

  const std::string& Key() const { return _key; }
  /// Whether it names or holds anything.
  explicit operator bool() const { return _loaded || !_key.empty(); }
  bool IsLoaded() const { return _loaded != nullptr; }
  /// Loads at once what is not loaded yet; null when it is missing.
  const std::shared_ptr<const T>& Get() const {
    if (!_loaded && !_key.empty()) _loaded = Assets::Get<T>(_key);
    return _loaded;
  }
  const T* operator->() const { return Get().get(); }
  void Release() { _loaded = nullptr; }

  friend bool operator==(const Asset& a, const Asset& b) {
    return a._key == b._key && (!a._key.empty() || a._loaded == b._loaded);
  }

 private:
  std::string _key;
  mutable std::shared_ptr<const T> _loaded;
};
