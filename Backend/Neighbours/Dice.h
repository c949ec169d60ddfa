#pragma once

#include <cstdint>
#include <string_view>

#include "Engine/Data/Value.h"

/// Random numbers that follow from a subject: it gets the same ones in every game and on every day,
/// so nothing needs to be stored.
///   dice.For("chat").For(day).Pick(lines)
class Dice {
 public:
  explicit Dice(std::uint64_t seed = 0) : _state(seed) {}

  Dice For(std::int64_t number) const;
  Dice For(std::string_view subject) const;

  /// At least 0, and less than 1.
  double Share();
  /// At least `from`, and less than `to`.
  std::int64_t Range(std::int64_t from, std::int64_t to);
  /// A random item; none if the list is empty.
  const Value& Pick(const Value& list);

 private:
  std::uint64_t Next();

  std::uint64_t _state;
};
