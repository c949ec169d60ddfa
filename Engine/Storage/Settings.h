#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "Engine/Data/Value.h"

/// Small values under text keys that outlast the program, such as a volume or what was already
/// shown. One file of the player's folder keeps them; it is written soon after a change. For the
/// main thread only.
namespace Settings {

bool Has(std::string_view key);

// The getters return the fallback for a missing key, and for a value that cannot be converted.
bool GetBool(std::string_view key, bool fallback = false);
int GetInt(std::string_view key, int fallback = 0);
std::int64_t GetLong(std::string_view key, std::int64_t fallback = 0);
float GetFloat(std::string_view key, float fallback = 0);
std::string GetText(std::string_view key, std::string_view fallback = "");
/// The value as it is; none for a missing key.
const Value& Get(std::string_view key);

/// `value` is a truth value, number or text.
void Set(std::string_view key, Value value);
void Remove(std::string_view key);
/// Moves a value to another key. A value that is there already stays.
void Rename(std::string_view from, std::string_view to);
/// Removes the values of all keys with this ending.
void RemoveAll(std::string_view ending);
void Clear();

/// Begins to write changes at once. `Files::Flush` waits until they are written.
void Save();
/// Writes all values before it returns, for when others are about to forget what is only stored
/// here.
void SaveNow();

}  // namespace Settings
