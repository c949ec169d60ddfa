#include "Tools/look/Life/Bookmark.h"

#include <filesystem>
#include <system_error>
#include <utility>

#include "Backend/LocalBackend.h"
#include "Engine/App/Device.h"
#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"

namespace fs = std::filesystem;

namespace {

/// Makes links in place of copies, if the disk allows it: downloads are only ever replaced.
bool IsLinked(const fs::path& folder, const fs::path& copy) {
  std::error_code problem;
  fs::copy(folder, copy, fs::copy_options::recursive | fs::copy_options::create_hard_links,
           problem);
  if (problem) fs::remove_all(copy);
  return !problem;
}

}  // namespace

void Bookmark::Lay() {
  _utc = Clock::Utc();
  _screen = Device::ScreenSize();
  _isKept = false;
  Files::Flush();
  const fs::path page = _folder + "/page";
  fs::remove_all(page);
  fs::create_directories(page);
  for (const auto& entry : fs::directory_iterator(Files::Folder())) {
    const fs::path name = entry.path().filename();
    if (name.string().starts_with("Analytics.log")) continue;  // large, and about earlier days
    if (name.string().starts_with("Backend.sqlite")) continue;
    if (name != "Downloads" || !IsLinked(entry.path(), page / name))
      fs::copy(entry.path(), page / name, fs::copy_options::recursive);
  }
  // No copy of the file: a second device uses the first one's back end.
  LocalBackend::Instance().Tables().Run("VACUUM INTO ?", {(page / "Backend.sqlite").string()});
}

void Bookmark::Keep(const std::string& name) {
  if (std::exchange(_isKept, true)) return;
  constexpr std::size_t UpToMinute = 16;
  const std::string when = Dates::SecondOf(_utc).substr(0, UpToMinute);
  Files::Write(_folder + "/page/options.txt",
               Format("--at {0} --size {1:0}x{2:0}", when, _screen.x, _screen.y));
  fs::remove_all(_folder + "/" + name);
  fs::rename(_folder + "/page", _folder + "/" + name);
}
