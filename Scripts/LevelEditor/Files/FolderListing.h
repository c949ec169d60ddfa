#pragma once

#include <string>
#include <vector>

/// What the file browser shows of a folder.
struct FolderEntry {
  std::string name;
  bool isFolder = false;
  friend bool operator==(const FolderEntry&, const FolderEntry&) = default;
};

/// Folders first, each in the order of their names; only those whose names hold `search`, in any
/// case. Hidden files and those that only engines write beside others (".meta") are left out.
/// Empty for a folder that cannot be read.
std::vector<FolderEntry> ListFolder(const std::string& folder, const std::string& search = "");
