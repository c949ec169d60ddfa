#pragma once

#include <functional>
#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Scripts/Services/Remote/RemoteValue.h"

class ExperimentManager;

/// One key of remote configuration, or a family of keys with one prefix.
struct RemoteKey {
  std::string_view Name;  ///< a family's ends in "_"
  /// Stores a value, or only checks it for subscribers. Throws if it is bad.
  std::function<void(ExperimentManager&, const RemoteValue&)> Read;
  /// The log line for a bad value: {0} is its key, {1} the error and {2} the value. If empty, none
  /// is logged.
  std::string ErrorLine = "[ExperimentManager] {0} exception: {1} {2}";
  /// For a family: converts what follows the prefix, for example to upper case.
  std::string (*Spell)(std::string_view) = nullptr;
  /// Whether it files a popup, which each reading of the keys must do again.
  bool IsFiledAnew = false;

  bool IsFamily() const { return Name.ends_with('_'); }
  std::vector<RemoteValue> FindIn(const std::map<std::string, std::string>& values) const;
  /// False if the value is bad.
  bool Apply(ExperimentManager& manager, const RemoteValue& value) const;
  /// Uses a value. If that fails, logs it and returns false.
  bool Guard(const RemoteValue& value, const std::function<void()>& use) const;
};

/// The table of all keys, in the order in which they are read.
class RemoteKeys {
 public:
  static std::span<const RemoteKey> All();
  static const RemoteKey* Find(std::string_view name);
  /// The key or family that takes a value of this name; null if there is none.
  static const RemoteKey* FindFor(std::string_view name);
  static const RemoteKey& FeatureGates() { return *Find("feature_enabled_"); }

 private:
  static void SetMaxSpendAdjustments(ExperimentManager& manager, const RemoteValue& value);
  static void SetAttributionEvents(ExperimentManager& manager, const RemoteValue& value);
  static void SetRegionUIContentExperiment(ExperimentManager& manager, const RemoteValue& value);
};
