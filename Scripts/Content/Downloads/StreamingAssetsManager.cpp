#include "Scripts/Content/Downloads/StreamingAssetsManager.h"

#include <filesystem>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Register.h"
#include "Engine/Storage/PlainPath.h"
#include "Engine/Tasks/Worker.h"

REGISTER(StreamingAssetsManager)

namespace {

std::string FolderOf(const std::string& path) { return path.substr(0, path.find('/')); }
std::string KeyOf(const std::string& path) { return std::filesystem::path(path).stem().string(); }

std::optional<std::string> ReadPackagedText(std::string path) {
  if (!Files::IsPlainPath(path)) return std::nullopt;
  auto file = ContentFiles::Read(FolderOf(path), KeyOf(path));
  return file ? std::optional(std::move(file->bytes)) : std::nullopt;
}

}  // namespace

bool StreamingAssetsManager::Has(const std::string& streamingAssetPath) {
  return Files::IsPlainPath(streamingAssetPath) &&
         ContentFiles::Has(FolderOf(streamingAssetPath), KeyOf(streamingAssetPath));
}

Task<> StreamingAssetsManager::LoadTextStreamingAsset(std::string streamingAssetPath,
                                                      Callback callback) {
  std::optional<std::string> text = co_await OnWorker(ReadPackagedText, streamingAssetPath);
  if (!text)
    DebugLog::LogError("Error loading text streaming asset async: it cannot be read " +
                       streamingAssetPath);
  if (callback) callback(std::move(text));
}
