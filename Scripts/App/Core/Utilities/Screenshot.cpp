#include "Scripts/App/Core/Utilities/Screenshot.h"

#include "Engine/App/Device.h"
#include "Engine/Core/Format.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Worker.h"
#include "Scripts/App/Core/Utilities/PathExtensions.h"

namespace {

std::string FolderOf(Screenshot::Destination destination, const std::string& customPath) {
  switch (destination) {
    case Screenshot::Destination::MyPictures:
      return Device::PicturesFolder();
    case Screenshot::Destination::PersistentDataPath:
      return Files::Folder();
    case Screenshot::Destination::CustomPath:
      return customPath;
  }
  return "";
}

bool WritePng(std::string path, Bitmap picture) { return Files::Write(path, EncodePng(picture)); }

Task<> Capture(std::string path, std::function<void(std::shared_ptr<const Sprite>)> onTexture) {
  Bitmap picture = co_await SceneDrawing::Capture();
  bool isWritten = co_await OnWorker(WritePng, path, picture);
  if (onTexture) onTexture(isWritten ? MakeSprite(picture) : nullptr);
}

/// Empty if `fileName` is not a plain name.
std::string PlaceFor(const std::string& fileName, Screenshot::Destination destination,
                     bool autoNumber, const std::string& customPath) {
  if (!Files::IsPlainName(fileName)) return "";
  std::string start = PathExtensions::Combine({FolderOf(destination, customPath), fileName});
  std::string path = start + ".png";
  for (int number = 1; autoNumber && Files::Exists(path); ++number)
    path = start + ToText(number) + ".png";
  return path;
}

}  // namespace

std::string Screenshot::Take(const std::string& fileName, Destination destination, bool autoNumber,
                             const std::string& customPath) {
  std::string path = PlaceFor(fileName, destination, autoNumber, customPath);
  if (!path.empty()) Capture(path, nullptr);
  return path;
}

void Screenshot::TakeAndUse(const std::string& fileName,
                            std::function<void(std::shared_ptr<const Sprite>)> onTexture,
                            Destination destination, bool autoNumber,
                            const std::string& customPath) {
  std::string path = PlaceFor(fileName, destination, autoNumber, customPath);
  if (!path.empty())
    Capture(path, std::move(onTexture));
  else if (onTexture)
    onTexture(nullptr);
}
