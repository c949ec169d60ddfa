#pragma once

#include <map>
#include <string>

#include "Engine/Data/Value.h"

/// Finds the line that a person wrote for a place in a file of the content build. Parts of the
/// build that know it leave a table, `build/content/PART/origins.json`.
class MadeLines {
 public:
  /// "Region1.story:12"; empty if it is not known.
  std::string Find(const std::string& file, std::size_t offset);

 private:
  std::map<std::string, Value> _tables;
};
