#include "Engine/Core/Nearest.h"

#include <algorithm>
#include <cctype>
#include <numeric>
#include <utility>
#include <vector>

namespace {

char Lower(char letter) {
  return static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
}

/// Counts 2 for each letter to change, add or leave out, but 1 if only its case differs.
int Distance(std::string_view from, std::string_view to) {
  std::vector<int> row(to.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (int& count : row) count *= 2;
  for (std::size_t i = 0; i < from.size(); ++i) {
    int before = std::exchange(row[0], 2 * static_cast<int>(i + 1));
    for (std::size_t j = 0; j < to.size(); ++j) {
      int change = from[i] == to[j] ? 0 : Lower(from[i]) == Lower(to[j]) ? 1 : 2;
      int best = std::min({before + change, row[j] + 2, row[j + 1] + 2});
      before = std::exchange(row[j + 1], best);
    }
  }
  return row.back();
}

}  // namespace

std::string_view Nearest::Find(std::string_view name, std::span<const std::string_view> among) {
  std::string_view nearest;
  int least = 2 * std::max(2, static_cast<int>(name.size()) / 4) + 1;
  for (std::string_view each : among) {
    if (int distance = Distance(name, each); distance < least) {
      least = distance;
      nearest = each;
    }
  }
  return nearest;
}

std::string Nearest::Hint(std::string_view name, std::span<const std::string_view> among) {
  std::string_view nearest = Find(name, among);
  return nearest.empty() ? "" : ". Is it " + std::string(nearest) + "?";
}
