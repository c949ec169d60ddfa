#include "Scripts/LevelEditor/Files/FolderListing.h"

#include <algorithm>
#include <filesystem>

#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Core/Utilities/Utils.h"

namespace fs = std::filesystem;

std::vector<FolderEntry> ListFolder(const std::string& folder, const std::string& search) {
  using StringExtensions::ToLower;
  const std::string wanted = ToLower(search);
  std::vector<FolderEntry> entries;
  std::error_code error;
  for (fs::directory_iterator at(folder, error), end; !error && at != end; at.increment(error)) {
    std::string name = at->path().filename(), lower = ToLower(name);
    if (name.starts_with('.') || lower.ends_with(".meta") || lower.find(wanted) == lower.npos)
      continue;
    std::error_code unreadable;
    entries.push_back({name, at->is_directory(unreadable)});
  }
  entries =
      Utils::OrderByAlphaNumeric(entries, [](const FolderEntry& entry) { return entry.name; });
  std::ranges::stable_partition(entries, &FolderEntry::isFolder);
  return entries;
}
