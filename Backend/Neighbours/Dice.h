#pragma once

#include <cstdint>
#include <string_view>

#include "Engine/Data/Value.h"

/// Chance that follows from what it is for: the same subject gets the same throws in every game and
/// on every day, so nothing of it needs to be stored.
///   dice.For("chat").For(day).Pick(lines)
class Dice {
 public:
  explicit Dice(std::uint64_t seed = 0) : _state(seed) {}

  Dice For(std::int64_t number) const;
  Dice For(std::string_view subject) const;

  /// From 0 up to, not including, 1.
  double Share();
  /// From `from` up to, not including, `to`.
  std::int64_t Range(std::int64_t from, std::int64_t to);
  /// An item of a list; none of an empty one.
  const Value& Pick(const Value& list);

 private:
  std::uint64_t Next();

  std::uint64_t _state;
};
