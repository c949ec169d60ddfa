#pragma once

#include <string>
#include <string_view>

#include "Engine/Data/Value.h"

/// What a text could not be read for: "line 12, column 7: ...". Empty when all went well.
struct JsonError {
  int line = 0, column = 0;
  std::string text;

  explicit operator bool() const { return !text.empty(); }
};

/// Hears where each value of a text is written.
class JsonWitness {
 public:
  virtual ~JsonWitness() = default;
  /// Answers the value's `Origin`. One with a key is written where that begins.
  virtual std::uint32_t OnValue(int line, std::size_t offset) = 0;
  /// A map has this key already.
  virtual void OnRepeatedKey(const std::string& key, std::uint32_t origin) = 0;
};

/// Reads JSON, also with // and /* */ comments. None and an error for a broken text.
Value ParseJson(std::string_view text, JsonError* error = nullptr, JsonWitness* witness = nullptr);
std::string WriteJson(const Value& value, bool indented = false);

/// Binary JSON as the player's record is stored: whole numbers keep the width of their value.
std::string WriteBinaryJson(const Value& map);
/// None for bytes that are no such document; never reads beyond them.
Value ParseBinaryJson(std::string_view bytes);
