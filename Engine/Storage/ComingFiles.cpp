#include "Engine/Storage/ComingFiles.h"

#include <fstream>

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include "Engine/Storage/Files.h"

namespace {

/// The build holds the folder's lock while it works.
bool IsBuilding(const std::string& folder) {
  const int opened = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (opened < 0) return false;
  const bool isHeld = flock(opened, LOCK_SH | LOCK_NB) != 0;
  close(opened);
  return isHeld;
}

}  // namespace

bool Files::IsComing(const std::string& folder, std::string_view file) {
  std::ifstream promised(folder + "/coming.txt");
  for (std::string name; std::getline(promised, name);) {
    if (name == file) return !Exists(folder + "/" + name) && IsBuilding(folder);
  }
  return false;
}
