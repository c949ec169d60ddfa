#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>

#include "Engine/Tasks/Task.h"

class Value;
template <class T>
class Asset;

struct AssetTraits {
  std::function<bool(const std::string& key)> has;  ///< lets names be checked without loading
  bool kept = false;       ///< stays loaded without a holder: small data that are asked for often
  bool anyThread = false;  ///< may be read on another thread
};

/// How the assets of one kind are found and read. Each kind is described once, beside its class:
///   static const AssetKind<Sprite> sprites("sprite", [](const std::string& key) { return ...; });
/// Kinds with a JSON file for each asset are described by JsonAsset.h.
class AssetKindBase {
 public:
  using Read = std::function<std::shared_ptr<const void>(const std::string& key)>;
  AssetKindBase(std::type_index type, std::type_index reference, std::string_view name, Read read,
                AssetTraits traits);
};
template <class T>
class AssetKind : public AssetKindBase {
 public:
  /// `read` returns null if the key does not exist, or if the asset is broken, which it logs.
  template <class F>
  AssetKind(std::string_view name, F read, AssetTraits traits = {})
      : AssetKindBase(
            typeid(T), typeid(Asset<T>), name,
            [read](const std::string& key) -> std::shared_ptr<const void> { return read(key); },
            std::move(traits)) {}
};

/// A load in the background: `auto level = co_await Assets::Load<Level>("Level12");`
template <class T>
class AssetLoad {
 public:
  explicit AssetLoad(Task<std::shared_ptr<const void>> task) : _task(std::move(task)) {}
  bool IsRunning() const { return _task.IsRunning(); }
  void Stop() { _task.Stop(); }
  operator Task<>() const { return _task; }

  class Awaiter : public TaskAwaiter<std::shared_ptr<const void>> {
   public:
    using TaskAwaiter::TaskAwaiter;
    std::shared_ptr<const T> await_resume() {
      return std::static_pointer_cast<const T>(TaskAwaiter::await_resume());
    }
  };
  Awaiter operator co_await() const { return Awaiter(_task.State()); }

 private:
  Task<std::shared_ptr<const void>> _task;
};

/// Loads assets, and shares each for as long as somebody holds it.
class Assets {
 public:
  /// Null if the asset is missing or broken, which is logged once for each key.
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
  /// Loads in the background if the kind allows it; what is already loaded comes in the same frame.
  /// Without a holder the asset stays for some seconds, so that it can be loaded ahead.
  static Task<std::shared_ptr<const void>> Load(std::type_index kind, std::string key);
  template <class T>
  static AssetLoad<T> Load(std::string_view key) {
    return AssetLoad<T>(Load(typeid(T), std::string(key)));
  }
  /// Keeps `value` under `key`, as if it came from a file. For downloaded pictures and tests.
  static void Put(std::type_index kind, const std::string& key, std::shared_ptr<const void> value);
  static void Forget(std::type_index kind, const std::string& key);
  /// What was read from files is read again when next asked for.
  static void ReadAnew();
  /// Forgets everything, added content files too.
  static void Clear();
  /// Reports a missing asset with the place that names it. `reference` is the type of the
  /// `Asset<...>`.
  static void Check(std::type_index reference, const Value& key, const std::string& place);
};

/// An asset as fields hold it: named by its key in data, loaded when first used, released with its
/// last holder.
template <class T>
class Asset {
 public:
  Asset() = default;
  explicit Asset(std::string_view key) : _key(key) {}
  Asset(std::shared_ptr<const T> loaded) : _loaded(std::move(loaded)) {}

  const std::string& Key() const { return _key; }
  /// Whether it has a key or a loaded asset.
  explicit operator bool() const { return _loaded || !_key.empty(); }
  bool IsLoaded() const { return _loaded != nullptr; }
  /// Loads at once if needed. Null if the asset is missing.
  const std::shared_ptr<const T>& Get() const {
    if (!_loaded && !_key.empty()) _loaded = Assets::Get<T>(_key);
    return _loaded;
  }
  const T* operator->() const { return Get().get(); }
  /// Loads ahead, in the background.
  AssetLoad<T> Load() const { return Assets::Load<T>(_key); }
  void Release() { _loaded = nullptr; }

  friend bool operator==(const Asset& a, const Asset& b) {
    return a._key == b._key && (!a._key.empty() || a._loaded == b._loaded);
  }

 private:
  std::string _key;
  mutable std::shared_ptr<const T> _loaded;
};
