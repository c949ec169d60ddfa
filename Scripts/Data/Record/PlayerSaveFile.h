#pragma once

#include <optional>
#include <string>

struct PlayerData;

/// The record of each user on this device, in a file named by the user's id. An id that is no plain
/// name has none.
namespace PlayerSaveFile {

/// None for a missing file, and after an error line for one that cannot be read.
std::optional<PlayerData> Read(const std::string& userId);
/// The old file stays until the new one is complete. A failure raises `SaveFailedEvent`.
bool Write(const std::string& userId, const PlayerData& record);
/// The same in the background.
void WriteLater(const std::string& userId, const PlayerData& record);
/// Keeps the file, if there is one, under another name: support may still make sense of it.
void SetAside(const std::string& userId);

}  // namespace PlayerSaveFile
