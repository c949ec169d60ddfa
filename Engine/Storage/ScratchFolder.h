#pragma once

#include <string>

/// An empty folder among the machine's temporary files, which goes with this object.
class ScratchFolder {
 public:
  /// Throws std::system_error when none can be had.
  ScratchFolder();
  ~ScratchFolder();
  ScratchFolder(const ScratchFolder&) = delete;

  const std::string& Path() const { return _path; }

 private:
  std::string _path;
};
