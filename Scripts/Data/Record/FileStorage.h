#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Engine/Tasks/Completion.h"

/// Whole files that the game keeps on the device: the player's record, and copies of what it has
/// downloaded. Paths are relative to the player's folder. A file is replaced only when the new one
/// is complete. Problems are logged; callers carry on without the file.
namespace FileStorage {

/// None for a missing file, which is no problem.
std::optional<std::string> TryGetCachedData(std::string_view path);
/// The same: texts and bytes are kept alike.
std::optional<std::string> TryGetCachedBytes(std::string_view path);

/// Whether it went well.
bool SaveDataToCache(std::string_view path, std::string_view data);
/// The same in the background; the callback hears whether it went well.
void SaveDataToCacheAsync(std::string_view path, std::string text, Completion<bool> callback);

bool IsFileCached(std::string_view path);
/// Never a folder, whatever the path has become.
void DeleteFile(std::string_view path);

}  // namespace FileStorage
