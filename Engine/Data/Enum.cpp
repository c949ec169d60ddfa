#include "Engine/Data/Enum.h"

#include <algorithm>

#include "Engine/Core/Format.h"

namespace {

bool SameLetters(std::string_view a, std::string_view b) {
  auto small = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
  return std::ranges::equal(a, b, {}, small, small);
}

}  // namespace

EnumNames::EnumNames(std::string_view list, std::vector<std::int64_t> values) {
  for (std::int64_t value : values) {
    std::size_t start = list.find_first_not_of(" \n");
    std::string_view name = list.substr(start, list.find_first_of(" =,\n", start) - start);
    _entries.push_back({name, value});
    // A value may hold commas of its own: "A = Mix(1, 2), B".
    std::size_t end = 0;
    for (int depth = 0; end < list.size() && (depth > 0 || list[end] != ','); ++end) {
      if (list[end] == '(') ++depth;
      if (list[end] == ')') --depth;
    }
    list.remove_prefix(std::min(end + 1, list.size()));
  }
}

std::string_view EnumNames::NameOf(std::int64_t value) const {
  auto found = std::ranges::find(_entries, value, &Entry::value);
  return found == _entries.end() ? std::string_view() : found->name;
}

std::optional<std::int64_t> EnumNames::Find(std::string_view text) const {
  auto found = std::ranges::find(_entries, text, &Entry::name);
  if (found == _entries.end()) {
    found =
        std::ranges::find_if(_entries, [&](const Entry& e) { return SameLetters(e.name, text); });
  }
  if (found != _entries.end()) return found->value;
  long long number = 0;
  if (ParseNumber(text, number)) return number;
  return std::nullopt;
}
