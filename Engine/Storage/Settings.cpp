#include "Engine/Storage/Settings.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Engine/Time/Timers.h"

namespace Settings {
namespace {

constexpr const char* Aside = "Settings.broken.json";

class Store {
 public:
  /// The settings in memory. They may not be loaded yet.
  static Store& Loaded() {
    static Store& store = *new Store;
    return store;
  }

  /// The settings of the folder that is in use.
  static Store& Current() {
    Store& store = Loaded();
    if (std::string folder = Files::Folder(); store._folder != folder) {
      store.Save();
      store._folder = std::move(folder);
      store.Load();
    }
    return store;
  }

  const ValueMap& Values() const { return _values; }

  ValueMap& Change() {
    _changed = true;
    if (!_saving.IsRunning()) _saving = Timers::AfterReal(1, [] { Settings::Save(); });
    return _values;
  }

  void Save() {
    _saving.Cancel();
    if (_changed) Files::WriteLater(File(), WriteJson(_values, true));
    _changed = false;
  }

  /// Writes even if nothing has changed: the last changes may not have reached the disk yet.
  void SaveNow() {
    _saving.Cancel();
    Files::Write(File(), WriteJson(_values, true));
    _changed = false;
  }

  /// The next access reads the file again.
  void Forget() {
    Save();
    _folder.clear();
  }

 private:
  std::string File() const { return _folder + "/Settings.json"; }

  void Load() {
    _values = ValueMap();
    std::string problem;
    auto text = Files::Read(File(), &problem);
    if (!text && problem.empty()) return;
    if (text) {
      JsonError error;
      Value read = ParseJson(*text, &error);
      if (read.IsMap()) {
        _values = std::move(read.Entries());
        return;
      }
      problem = error.text;
    }
    Log::Error(Format("The settings are set aside as {0}: {1}", Aside, problem));
    Files::Rename(File(), _folder + "/" + Aside);
  }

  std::string _folder;
  ValueMap _values;
  bool _changed = false;
  Timer _saving;
};

const Reset resetSettings([] { Store::Loaded().Forget(); });

}  // namespace

const Value& Get(std::string_view key) {
  static const Value none;
  const Value* value = Store::Current().Values().Find(key);
  return value ? *value : none;
}

bool Has(std::string_view key) { return Store::Current().Values().Find(key); }
bool GetBool(std::string_view key, bool fallback) { return Get(key).ToBool(fallback); }
int GetInt(std::string_view key, int fallback) { return Get(key).ToInt(fallback); }
std::int64_t GetLong(std::string_view key, std::int64_t fallback) {
  return Get(key).ToLong(fallback);
}
float GetFloat(std::string_view key, float fallback) { return Get(key).ToFloat(fallback); }
std::string GetText(std::string_view key, std::string_view fallback) {
  return Get(key).ToText(fallback);
}

void Set(std::string_view key, Value value) {
  const Value& old = Get(key);
  if (old.GetKind() != value.GetKind() || old != value) {
    Store::Current().Change()[key] = std::move(value);
  }
}

void Remove(std::string_view key) {
  if (Has(key)) Store::Current().Change().Remove(key);
}

void Rename(std::string_view from, std::string_view to) {
  if (!Has(from)) return;
  if (!Has(to)) Set(to, Get(from));
  Remove(from);
}

void RemoveAll(std::string_view ending) {
  const ValueMap values = Store::Current().Values();
  for (const auto& [key, value] : values) {
    if (key.ends_with(ending)) Remove(key);
  }
}

void Clear() {
  Store::Current().Change() = ValueMap();
  Files::Remove(Aside);
}
void Save() { Store::Loaded().Save(); }
void SaveNow() { Store::Current().SaveNow(); }

}  // namespace Settings
