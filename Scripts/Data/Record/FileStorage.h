#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Engine/Storage/Files.h"

/// Whole files that the game keeps on the device: the player's record and copies of downloads.
/// Paths are relative to the player's folder. A file is replaced only when the new one is complete.
/// Problems are logged; callers carry on without the file.
namespace FileStorage {

/// None if the file is missing, which is not logged.
std::optional<std::string> TryGetCachedData(std::string_view path);
/// Same as `TryGetCachedData`.
std::optional<std::string> TryGetCachedBytes(std::string_view path);

/// Returns false on failure.
bool SaveDataToCache(std::string_view path, std::string_view data);
/// Saves in the background. The callback gets false on failure.
void SaveDataToCacheAsync(std::string_view path, std::string text, Completion<bool> callback,
                          Files::Worth worth = Files::Worth::Unique);

bool IsFileCached(std::string_view path);
/// Leaves folders alone.
void DeleteFile(std::string_view path);

}  // namespace FileStorage
