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

/// Reads JSON, also with // and /* */ comments. None and an error for a broken text.
Value ParseJson(std::string_view text, JsonError* error = nullptr);
std::string WriteJson(const Value& value, bool indented = false);

/// Binary JSON as the player's record is stored: whole numbers keep the width of their value.
std::string WriteBinaryJson(const Value& map);
/// None for bytes that are no such document; never reads beyond them.
Value ParseBinaryJson(std::string_view bytes);
