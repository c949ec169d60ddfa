#include "Engine/Storage/ScratchFolder.h"

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <system_error>

#include "Engine/Storage/Files.h"

ScratchFolder::ScratchFolder()
    : _path(std::filesystem::temp_directory_path() / "brindlewick-XXXXXX") {
  if (!mkdtemp(_path.data())) throw std::system_error(errno, std::generic_category(), _path);
}

ScratchFolder::~ScratchFolder() { Files::Remove(_path); }
