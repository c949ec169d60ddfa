#include "Scripts/Data/Record/PlayerSaveFile.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Records.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Record/FileStorage.h"
#include "Scripts/Data/Record/OldEquippedItems.h"
#include "Scripts/Data/Record/SaveWatch.h"
#include "Scripts/Data/Record/StoredDocument.h"

namespace {

constexpr const char* Aside = ".unreadable";

std::optional<std::string> PathOf(const std::string& userId) {
  if (Files::IsPlainName(userId)) return Constants::PlayerDataPath + userId;
  DebugLog::LogError("No save file can be named after the user " + userId);
  return std::nullopt;
}

bool Report(bool isSaved) {
  if (!isSaved) Events::Raise(SaveFailedEvent());
  return isSaved;
}

}  // namespace

std::optional<PlayerData> PlayerSaveFile::Read(const std::string& userId) {
  std::optional<std::string> path = PathOf(userId);
  std::string text = path ? FileStorage::TryGetCachedData(*path).value_or("") : "";
  if (text.empty()) return std::nullopt;
  try {
    const Value stored = StoredDocument::Read(text);
    auto record = ToRecord<PlayerData>(stored, "player save");
    ReadOldEquippedItems(stored, record);
    return record;
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("Exception loading player save: {0}", error.what()));
    return std::nullopt;
  }
}

bool PlayerSaveFile::Write(const std::string& userId, const PlayerData& record) {
  std::optional<std::string> path = PathOf(userId);
  return path &&
         Report(FileStorage::SaveDataToCache(*path, StoredDocument::Write(ToValue(record))));
}

void PlayerSaveFile::WriteLater(const std::string& userId, const PlayerData& record) {
  if (std::optional<std::string> path = PathOf(userId))
    FileStorage::SaveDataToCacheAsync(*path, StoredDocument::Write(ToValue(record)), Report);
}

void PlayerSaveFile::SetAside(const std::string& userId) {
  std::optional<std::string> path = PathOf(userId);
  if (!path || !FileStorage::IsFileCached(*path)) return;
  std::string aside = *path + Aside;
  for (int number = 2; Files::Exists(aside); ++number)
    aside = Format("{0}{1}{2}", *path, Aside, number);
  Files::Rename(*path, aside);
}

void PlayerSaveFile::RemoveSetAside(const std::string& userId) {
  for (const std::string& name : Files::List(Constants::PlayerDataPath)) {
    if (name.starts_with(userId + Aside)) Files::Remove(Constants::PlayerDataPath + name);
  }
}
