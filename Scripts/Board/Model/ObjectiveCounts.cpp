#include "Scripts/Board/Model/ObjectiveCounts.h"

#include <algorithm>

const int* ObjectiveCounts::Find(std::string_view id) const {
  auto found = std::ranges::find(_entries, id, &Entry::first);
  return found == _entries.end() ? nullptr : &found->second;
}

int ObjectiveCounts::CountOf(std::string_view id) const {
  const int* count = Find(id);
  return count ? *count : 0;
}

int& ObjectiveCounts::operator[](std::string_view id) {
  int* count = Find(id);
  return count ? *count : _entries.emplace_back(id, 0).second;
}

void ObjectiveCounts::Remove(std::string_view id) {
  std::erase_if(_entries, [&](const Entry& entry) { return entry.first == id; });
}

int ObjectiveCounts::Total() const {
  int total = 0;
  for (const auto& [id, count] : _entries) total += count;
  return total;
}
