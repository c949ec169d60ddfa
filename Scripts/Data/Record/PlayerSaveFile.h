#pragma once

#include <optional>
#include <string>

struct PlayerData;

/// Stores each user's record in a file named after the user's id, which must be a plain name.
namespace PlayerSaveFile {

/// None if the file is missing or cannot be read; the latter is logged.
std::optional<PlayerData> Read(const std::string& userId);
/// The old file stays until the new one is complete. A failure raises `SaveFailedEvent`.
bool Write(const std::string& userId, const PlayerData& record);
/// Like `Write`, but in the background.
void WriteLater(const std::string& userId, const PlayerData& record);
/// Renames the file, if there is one: support may still be able to read it.
void SetAside(const std::string& userId);
void RemoveSetAside(const std::string& userId);

}  // namespace PlayerSaveFile
