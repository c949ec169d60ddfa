#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Engine/Data/Records.h"

/// One value of remote configuration. Reading it as something else throws, and the caller logs
/// that. So read first and change afterwards: then a bad value changes nothing. For .cpp files.
struct RemoteValue {
  std::string Name;  ///< its key; in a family, what follows the prefix
  std::string Text;
  bool IsDefault = false;  ///< nothing has been fetched yet

  bool ToBool() const;
  int ToInt() const;
  std::int64_t ToLong() const;
  /// None if the text is empty.
  Value ToJson() const;
  /// A record, list or map from JSON; none if the text is empty or null.
  template <class T>
  std::optional<T> To() const {
    Value json = ToJson();
    return json.IsNone() ? std::optional<T>() : Convert<T>(json);
  }

  /// A listener for `ExperimentManager::Subscribe`, which passes the converted value to `method`.
  /// Leaves out empty values.
  template <class Owner, class Config>
  static auto Taker(Owner* owner, void (Owner::*method)(Config)) {
    return [owner, method](const RemoteValue& value) {
      if (auto config = value.To<std::remove_cvref_t<Config>>())
        (owner->*method)(std::move(*config));
    };
  }

  /// A part of the JSON as a record, list, map or plain value.
  template <class T>
  static T Convert(const Value& json) {
    T converted{};
    Read(json, TypeOf<T>(), &converted);
    return converted;
  }
  /// Reads an object whose members are named by ids, "7" or "5-7". Returns each id with its value.
  template <class T>
  static std::vector<std::pair<int, T>> ById(const Value& json) {
    std::vector<std::pair<int, T>> all;
    for (const auto& [ids, member] : Members(json)) {
      T converted = Convert<T>(member);
      for (int id : ParseDataIds(ids)) all.emplace_back(id, converted);
    }
    return all;
  }
  /// Empty, and logged, if the text is no id and no range, or if the range is far too long.
  static std::vector<int> ParseDataIds(std::string_view ids);

 private:
  static void Read(const Value& json, const Type& type, void* into);
  static const ValueMap& Members(const Value& json);
};
