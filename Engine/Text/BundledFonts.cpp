#include "Engine/Text/BundledFonts.h"

#include <filesystem>

#include "Engine/Content/Checksum.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Text/Fonts.h"
#include "Engine/Text/Typesetter.h"
#include "Engine/Text/Wording.h"

namespace {

constexpr const char* UnpackedFonts = "Fonts";

/// The font libraries read only from files. Answers the name of one in the player's folder; an
/// empty one when that fails.
std::string UnpackFont(std::string fileName) {
  auto file = ContentFiles::Read("FontFiles", std::filesystem::path(fileName).stem().string());
  if (!file) return "";
  std::string name = ChecksumOf(file->bytes), path = UnpackedFonts + ("/" + name);
  return Files::Size(path) == file->bytes.size() || Files::Write(path, file->bytes) ? name : "";
}

}  // namespace

Task<bool> AddFallbackFont(std::string key) {
  auto description = ContentFiles::Read("Fonts", key);
  if (!description) co_return false;
  ValueMap face = description->ParseJson().Entries();
  std::string unpacked = co_await OnWorker(UnpackFont, face["file"].ToText());
  if (unpacked.empty()) co_return false;
  face["file"] = unpacked;
  if (!AddFallbackFace(Typesetter::Current(), Files::Folder() + "/" + UnpackedFonts, key, face))
    co_return false;
  Terms::Refresh();
  co_return true;
}
