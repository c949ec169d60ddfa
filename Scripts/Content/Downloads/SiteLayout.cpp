#include "Scripts/Content/Downloads/SiteLayout.h"

#include "Engine/Content/Asset.h"
#include "Engine/Data/Value.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PlainPath.h"

namespace {

const std::string ASSET_BUNDLE_PATH = "Assets/Bundles", VIDEO_FILE_PATH = "Videos";

}  // namespace

std::string SiteLayout::EngineVersion() {
  auto settings = Assets::Get<Value>("ServiceSettings");
  return settings ? (*settings)["engineVersion"].ToText() : "";
}

std::string SiteLayout::PathOf(const std::string& fileName, DownloadType type) {
  if (type == DownloadType::Manifest || type == DownloadType::AssetBundle)
    return ASSET_BUNDLE_PATH + "/" + EngineVersion() + "/" + Platform + "/" + fileName;
  return type == DownloadType::Video ? VIDEO_FILE_PATH + "/" + fileName : fileName;
}

bool SiteLayout::IsAllowed(const std::string& fileName, DownloadType type) {
  if (fileName.find_first_of("%?#") != fileName.npos) return false;  // special in addresses
  return type == DownloadType::Data ? Files::IsPlainPath(fileName) : Files::IsPlainName(fileName);
}
