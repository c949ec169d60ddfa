#pragma once

#include <concepts>
#include <optional>
#include <string>

#include "Engine/Data/Value.h"

/// Typed reads from maps with text keys, such as replies and payloads.
namespace DictionaryUtils {

/// Whether the value is a T without conversion.
template <class T>
bool Is(const Value& value) {
  if constexpr (std::same_as<T, bool>)
    return value.GetKind() == Value::Kind::Bool;
  else if constexpr (std::is_arithmetic_v<T>)
    return value.IsNumber();
  else if constexpr (std::same_as<T, std::string>)
    return value.IsText();
  else if constexpr (std::same_as<T, Value::List>)
    return value.IsList();
  else
    return value.IsMap();
}

template <class T>
T To(const Value& value) {
  if constexpr (std::same_as<T, bool>)
    return value.ToBool();
  else if constexpr (std::integral<T>)
    return static_cast<T>(value.ToLong());
  else if constexpr (std::floating_point<T>)
    return static_cast<T>(value.ToReal());
  else if constexpr (std::same_as<T, std::string>)
    return value.ToText();
  else if constexpr (std::same_as<T, Value::List>)
    return value.Items();
  else
    return value.Entries();
}

void ReportWrongKind(std::string_view key);

/// None if the key is missing or, after an error line, if the value is of another kind.
template <class T>
std::optional<T> GetValue(const ValueMap& map, std::string_view key) {
  const Value* value = map.Find(key);
  if (!value || value->IsNone()) return std::nullopt;
  if (Is<T>(*value)) return To<T>(*value);
  ReportWrongKind(key);
  return std::nullopt;
}

inline std::optional<std::string> GetStr(const ValueMap& map, std::string_view key) {
  return GetValue<std::string>(map, key);
}

}  // namespace DictionaryUtils
