#pragma once

#include <string>
#include <vector>

/// What the file browser shows of a folder.
struct FolderEntry {
  std::string name;
  bool isFolder = false;
  friend bool operator==(const FolderEntry&, const FolderEntry&) = default;
};

/// Lists the entries whose names contain `search` in any case, in the order of their names, folders
/// first. Leaves out hidden files, and those that engines write beside others (".meta"). Empty if
/// the folder cannot be read.
std::vector<FolderEntry> ListFolder(const std::string& folder, const std::string& search = "");
