#pragma once

#include <algorithm>
#include <vector>

/// The tier's element, or the nearest: the back end may have more tiers than there are pictures.
/// Null if the list is empty.
template <class T>
const T* NearestOfTier(const std::vector<T>& byTier, int tier) {
  if (byTier.empty()) return nullptr;
  return &byTier[std::clamp<std::ptrdiff_t>(tier, 0, std::ssize(byTier) - 1)];
}
