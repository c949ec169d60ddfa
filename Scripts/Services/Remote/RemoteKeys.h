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
  /// Puts a value where it goes, or only checks it for those who subscribe. Throws for a bad one.
  std::function<void(ExperimentManager&, const RemoteValue&)> Read;
  /// For a bad value, with {0} its key, {1} the error and {2} the value. Empty for no line.
  std::string ErrorLine = "[ExperimentManager] {0} exception: {1} {2}";
  /// For a family: brings what follows the prefix into the form in which it is known.
  std::string (*Spell)(std::string_view) = nullptr;
  /// It files a popup, which each reading of the keys has to do again.
  bool IsFiledAnew = false;

  bool IsFamily() const { return Name.ends_with('_'); }
  std::vector<RemoteValue> FindIn(const std::map<std::string, std::string>& values) const;
  /// False for a bad value.
  bool Apply(ExperimentManager& manager, const RemoteValue& value) const;
  /// Logs what goes wrong while a value is used; false then.
  bool Guard(const RemoteValue& value, const std::function<void()>& use) const;
};

/// The table of all keys, in the order in which they are read.
class RemoteKeys {
 public:
  static std::span<const RemoteKey> All();
  static const RemoteKey* Find(std::string_view name);
  /// The one that takes a value of this name, itself or its family; null for none.
  static const RemoteKey* FindFor(std::string_view name);
  static const RemoteKey& FeatureGates() { return *Find("feature_enabled_"); }

 private:
  static void SetMaxSpendAdjustments(ExperimentManager& manager, const RemoteValue& value);
  static void SetAttributionEvents(ExperimentManager& manager, const RemoteValue& value);
  static void SetRegionUIContentExperiment(ExperimentManager& manager, const RemoteValue& value);
};
