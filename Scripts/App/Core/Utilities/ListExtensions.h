#pragma once

#include <algorithm>
#include <random>
#include <type_traits>
#include <utility>
#include <vector>

namespace ListExtensions {

template <class T>
bool Contains(const std::vector<T>& list, const std::type_identity_t<T>& item) {
  return std::ranges::find(list, item) != list.end();
}

/// The same seed always gives the same order.
template <class T>
void Shuffle(std::vector<T>& list, int randomSeed) {
  std::mt19937 random(static_cast<std::uint32_t>(randomSeed));
  for (std::size_t i = list.size(); i-- > 0;) {
    std::size_t other = std::uint64_t{random()} * (i + 1) >> 32;
    std::swap(list[i], list[other]);
  }
}

}  // namespace ListExtensions
