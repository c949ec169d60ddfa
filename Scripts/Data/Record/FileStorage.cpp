#include "Scripts/Data/Record/FileStorage.h"

#include <filesystem>

#include "Scripts/App/Core/DebugLog.h"

namespace FileStorage {

std::optional<std::string> TryGetCachedData(std::string_view path) {
  std::string problem;
  std::optional<std::string> data = Files::Read(path, &problem);
  if (!problem.empty()) DebugLog::LogError("Could not read data from file cache: " + problem);
  return data;
}

std::optional<std::string> TryGetCachedBytes(std::string_view path) {
  return TryGetCachedData(path);
}

bool SaveDataToCache(std::string_view path, std::string_view data) {
  std::string problem;
  if (Files::Write(path, data, &problem)) return true;
  DebugLog::LogWarning("Could not save data to file cache: " + problem);
  return false;
}

void SaveDataToCacheAsync(std::string_view path, std::string text, Completion<bool> callback,
                          Files::Worth worth) {
  auto report = [callback = std::move(callback)](const std::string& problem) {
    if (!problem.empty()) DebugLog::LogError("SaveDataToCacheAsync Exception: " + problem);
    callback(problem.empty());
  };
  Files::WriteLater(path, std::move(text), {std::move(report), "the game ended before"}, worth);
}

bool IsFileCached(std::string_view path) {
  return Files::Exists(path) &&
         !std::filesystem::is_directory(std::filesystem::path(Files::Folder()) / path);
}

void DeleteFile(std::string_view path) {
  if (IsFileCached(path)) Files::Remove(path);
}

}  // namespace FileStorage
