#include "Tests/Fuzz/Seeds.h"

#include <algorithm>
#include <filesystem>

#include "Engine/Storage/Files.h"

namespace fs = std::filesystem;

std::vector<std::string> Seeds::Some(const std::vector<std::string>& folders, std::size_t eachOf) {
  std::vector<std::string> paths, files;
  for (const std::string& folder : folders) {
    std::error_code isMissing;
    for (const fs::directory_entry& entry :
         fs::recursive_directory_iterator(Files::Packaged(folder), isMissing)) {
      if (entry.is_regular_file()) paths.push_back(entry.path());
    }
  }
  std::ranges::sort(paths);
  for (std::size_t i = 0; i < paths.size(); i += eachOf)
    files.push_back(Files::Read(paths[i]).value_or(""));
  return files;
}
