#pragma once

#include <string>
#include <string_view>

#include "Engine/Data/Value.h"

/// Why a text could not be read: "line 12, column 7: ...". Empty if it could.
struct JsonError {
  int line = 0, column = 0;
  std::string text;

  explicit operator bool() const { return !text.empty(); }
};

/// Learns where in a text each value is written.
class JsonWitness {
 public:
  virtual ~JsonWitness() = default;
  /// Returns the value's `Origin`. For a member of a map, gets the place of its key.
  virtual std::uint32_t OnValue(int line, std::size_t offset) = 0;
  /// Called for a key that its map already has.
  virtual void OnRepeatedKey(const std::string& key, std::uint32_t origin) = 0;
};

/// Reads JSON, which may contain // and /* */ comments. For a broken text, returns none and sets
/// `error`.
Value ParseJson(std::string_view text, JsonError* error = nullptr, JsonWitness* witness = nullptr);
std::string WriteJson(const Value& value, bool indented = false);

/// Writes binary JSON, as the player's record is stored. Whole numbers keep their width.
std::string WriteBinaryJson(const Value& map);
/// None if the bytes are not binary JSON. Never reads beyond them.
Value ParseBinaryJson(std::string_view bytes);
