/*
 * Finds the written line behind a place in a built file, loading the table of each part once and
 * keeping it, even if it is missing.
 */
#include "Engine/Content/MadeLines.h"

#include <utility>

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

std::string MadeLines::Find(const std::string& file, std::size_t offset) {
  constexpr std::string_view Parts = "build/content/";
  if (!file.starts_with(Parts)) return "";
  const std::string part = file.substr(0, file.find('/', Parts.size()) + 1);
  auto [table, isNew] = _tables.try_emplace(part);
  if (isNew)
    table->second = ParseJson(Files::Read(Files::Packaged(part + "origins.json")).value_or("{}"));
  std::string line;
  for (const Value& origin : std::as_const(table->second)[file.substr(part.size())].Items()) {
    // Entries must ascend by offset: with 0, 120 and 300, offset 150 stops at 300 and keeps the
    // line of 120.
    if (origin.Items().front().ToLong() > static_cast<std::int64_t>(offset)) break;
    line = origin.Items().back().ToText();
  }
  return line;
}
