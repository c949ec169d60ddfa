#pragma once

#include <map>
#include <string>

#include "Engine/Data/Value.h"

/// Where people have written what stands in files of the content build. A part of it that knows
/// leaves a table, `build/content/PART/origins.json`.
class MadeLines {
 public:
  /// "Region1.story:12"; empty when nobody knows.
  std::string Find(const std::string& file, std::size_t offset);

 private:
  std::map<std::string, Value> _tables;
};
