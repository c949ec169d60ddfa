#pragma once

#include <algorithm>
#include <vector>

/// The tier's own, or the nearest: tiers come from outside, and there may be more than pictures.
/// Null for an empty list.
template <class T>
const T* NearestOfTier(const std::vector<T>& byTier, int tier) {
  if (byTier.empty()) return nullptr;
  return &byTier[std::clamp<std::ptrdiff_t>(tier, 0, std::ssize(byTier) - 1)];
}
