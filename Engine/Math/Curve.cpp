#include "Engine/Math/Curve.h"

#include <algorithm>

#include "Engine/Math/Vector.h"

namespace {

template <class Keys>
void SortByTime(Keys& keys) {
  std::stable_sort(keys.begin(), keys.end(),
                   [](const auto& a, const auto& b) { return a.time < b.time; });
}

/// The first key after a time, or the end.
template <class Keys>
auto KeyAfter(const Keys& keys, float time) {
  return std::upper_bound(keys.begin(), keys.end(), time,
                          [](float t, const auto& key) { return t < key.time; });
}

template <class Key>
float ShareBetween(const Key& from, const Key& to, float time) {
  return (time - from.time) / (to.time - from.time);
}

}  // namespace

Curve::Curve(std::vector<Key> keys) : _keys(std::move(keys)) { SortByTime(_keys); }

float Curve::At(float time) const {
  if (_keys.empty()) return 0;
  auto next = KeyAfter(_keys, time);
  if (next == _keys.begin()) return next->value;
  const Key& last = next[-1];
  if (next == _keys.end()) return last.value;
  return Lerp(last.value, next->value, Ease(next->easing, ShareBetween(last, *next, time)));
}

Gradient::Gradient(std::vector<Key> keys) : _keys(std::move(keys)) { SortByTime(_keys); }

Color Gradient::At(float time) const {
  if (_keys.empty()) return {};
  auto next = KeyAfter(_keys, time);
  if (next == _keys.begin()) return next->color;
  const Key& last = next[-1];
  if (next == _keys.end()) return last.color;
  return Lerp(last.color, next->color, ShareBetween(last, *next, time));
}
