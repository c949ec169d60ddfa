#pragma once

#include <cstdlib>
#include <filesystem>

#include "Engine/Storage/Files.h"

/// An empty folder for the player's files, as long as a test lasts.
class TemporaryFolder {
 public:
  TemporaryFolder() {
    std::string place = std::filesystem::temp_directory_path() / "brindlewick-XXXXXX";
    Files::UseFolder(mkdtemp(place.data()));
  }
  ~TemporaryFolder() {
    Files::Flush();
    std::filesystem::remove_all(Files::Folder());
    Files::UseFolder(_before);
  }
  TemporaryFolder(const TemporaryFolder&) = delete;

 private:
  std::string _before = Files::Folder();
};
