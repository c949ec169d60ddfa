#include "Tools/look/Life/Bookmark.h"

#include <filesystem>
#include <utility>

#include "Engine/Storage/Files.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"

namespace fs = std::filesystem;

void Bookmark::Lay() {
  _utc = Clock::Utc();
  _isKept = false;
  Files::Flush();
  const fs::path page = _folder + "/page";
  fs::remove_all(page);
  fs::create_directories(page);
  for (const auto& entry : fs::directory_iterator(Files::Folder())) {
    const fs::path name = entry.path().filename();
    if (name == "Downloads") continue;  // they are large, and come again
    fs::copy(entry.path(), page / name, fs::copy_options::recursive);
  }
}

void Bookmark::Keep(const std::string& name) {
  if (std::exchange(_isKept, true)) return;
  constexpr std::size_t UpToMinute = 16;
  Files::Write(_folder + "/page/when.txt", Dates::SecondOf(_utc).substr(0, UpToMinute));
  fs::remove_all(_folder + "/" + name);
  fs::rename(_folder + "/page", _folder + "/" + name);
}
