#pragma once

#include <vector>

#include "Engine/Math/Color.h"
#include "Engine/Math/Easing.h"

/// A value that changes over time, given by keys. Clips, tweens and particles use it. In data
/// `[[time, value], ...]`; a third entry names the easing that leads to the key (smooth if left
/// out).
class Curve {
 public:
  struct Key {
    float time = 0;
    float value = 0;
    Easing easing = Easing::Smooth;

    friend bool operator==(const Key&, const Key&) = default;
  };

  Curve() = default;
  explicit Curve(std::vector<Key> keys);

  /// Constant before the first and after the last key; 0 without keys.
  float At(float time) const;
  float Length() const { return _keys.empty() ? 0 : _keys.back().time; }
  bool IsEmpty() const { return _keys.empty(); }
  const std::vector<Key>& Keys() const { return _keys; }

  friend bool operator==(const Curve&, const Curve&) = default;

 private:
  std::vector<Key> _keys;
};

/// A colour over time, in data `[[time, "#RRGGBBAA"], ...]`.
class Gradient {
 public:
  struct Key {
    float time = 0;
    Color color;

    friend bool operator==(const Key&, const Key&) = default;
  };

  Gradient() = default;
  explicit Gradient(std::vector<Key> keys);

  /// White without keys.
  Color At(float time) const;
  bool IsEmpty() const { return _keys.empty(); }
  const std::vector<Key>& Keys() const { return _keys; }

  friend bool operator==(const Gradient&, const Gradient&) = default;

 private:
  std::vector<Key> _keys;
};
