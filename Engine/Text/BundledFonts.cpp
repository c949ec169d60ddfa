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

/// Writes a font to a file in the player's folder, because the font libraries only read files.
/// Returns the file's name; empty on failure.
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
