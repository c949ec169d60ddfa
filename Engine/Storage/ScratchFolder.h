#pragma once

#include <string>

/// An empty temporary folder, which is removed with this object.
class ScratchFolder {
 public:
  /// Throws std::system_error if none can be made.
  ScratchFolder();
  ~ScratchFolder();
  ScratchFolder(const ScratchFolder&) = delete;

  const std::string& Path() const { return _path; }

 private:
  std::string _path;
};
