#include "Engine/Storage/FolderLock.h"

#include <cerrno>
#include <filesystem>
#include <system_error>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include "Engine/Core/Log.h"
#include "Engine/Storage/Files.h"

namespace {

/// Leaves a folder that is meant for all users, such as /tmp, as it is.
void CloseToOthers(int folder) {
  struct stat facts{};
  if (fstat(folder, &facts) == 0 && !(facts.st_mode & S_ISVTX)) fchmod(folder, S_IRWXU);
}

}  // namespace

FolderLock::FolderLock() {
  const std::string folder = Files::Folder();
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  // Not passed on to programs that the game starts: a browser would keep the lock.
  _folder = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (_folder >= 0) CloseToOthers(_folder);
  if (_folder >= 0 && flock(_folder, LOCK_EX | LOCK_NB) == 0) return;
  const std::error_code error(errno, std::generic_category());
  _isRefused = error == std::errc::operation_would_block;
  if (!_isRefused) Log::Warning(folder + " could not be locked: " + error.message());
}

FolderLock::~FolderLock() {
  if (_folder >= 0) close(_folder);
}
