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

// The fallback answers for a missing key and for a value that cannot be converted.
bool GetBool(std::string_view key, bool fallback = false);
int GetInt(std::string_view key, int fallback = 0);
std::int64_t GetLong(std::string_view key, std::int64_t fallback = 0);
float GetFloat(std::string_view key, float fallback = 0);
std::string GetText(std::string_view key, std::string_view fallback = "");
/// As it is; none for a missing key.
const Value& Get(std::string_view key);

/// A truth value, number or text.
void Set(std::string_view key, Value value);
void Remove(std::string_view key);
/// Puts a value under another key; the one that is there already stays.
void Rename(std::string_view from, std::string_view to);
/// Those of all keys that end so.
void RemoveAll(std::string_view ending);
void Clear();

/// Hands changes over to be written at once; `Files::Flush` waits until they are.
void Save();
/// Writes them before it returns: when somebody else is about to forget what only stands here.
void SaveNow();

}  // namespace Settings
