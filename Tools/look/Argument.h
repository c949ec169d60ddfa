#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Math/Vector.h"

/// A value after a word or an option, as scripts write it. Its methods throw std::runtime_error if
/// it is not what they read.
struct Argument {
  float Number() const;
  int Whole() const { return static_cast<int>(Number()); }
  /// "300,400"
  Vector2 Pair() const;
  /// "1080x1920", in pixels.
  Vector2 ScreenSize() const;
  /// "90s", "30m", "1.5h" or "7d".
  double Seconds() const;
  /// A value of an enumeration, by its name.
  template <NamedEnum E>
  E As() const {
    std::optional<E> value = ParseEnum<E>(text);
    if (!value) Refuse("none of the values that may stand here");
    return *value;
  }

  [[noreturn]] void Refuse(const std::string& verdict) const;

  std::string text;
};
