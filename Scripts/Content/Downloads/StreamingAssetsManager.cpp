#include "Scripts/Content/Downloads/StreamingAssetsManager.h"

#include "Engine/Data/Register.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PlainPath.h"
#include "Engine/Tasks/Worker.h"

REGISTER(StreamingAssetsManager)

namespace {

std::optional<std::string> ReadPackagedText(std::string path) {
  if (!Files::IsPlainPath(path)) return std::nullopt;
  return Files::Read(Files::Packaged("Content/" + path));
}

}  // namespace

Task<> StreamingAssetsManager::LoadTextStreamingAsset(std::string streamingAssetPath,
                                                      Callback callback) {
  std::optional<std::string> text = co_await OnWorker(ReadPackagedText, streamingAssetPath);
  if (!text)
    DebugLog::LogError("Error loading text streaming asset async: it cannot be read " +
                       streamingAssetPath);
  if (callback) callback(std::move(text));
}
