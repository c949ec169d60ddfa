#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Backend/Neighbours/Dice.h"

/// A time at which a neighbour opens the game. What he does then is up to each domain.
struct Sitting {
  std::string userId;
  std::int64_t time = 0;
  Dice dice;
};

/// A made-up player. All about him follows from his number and the time; nothing is stored.
class Neighbour {
 public:
  static constexpr std::string_view IdPrefix = "neighbour-";
  /// One moves in every six hours, and they are numbered as they have come since 1970.
  static constexpr std::int64_t ArrivalGapMs = 6 * 60 * 60 * 1000;

  /// The village is `Data/Neighbours.json`, and outlives him.
  Neighbour(const Value& village, std::int64_t number);

  std::int64_t Number() const { return _number; }
  std::string Id() const;
  /// For what a domain wants to know of him beyond this.
  Dice DiceFor(std::string_view subject) const { return _dice.For(subject); }

  std::string Name() const;
  /// The highest that he has won. It rises only at his sittings, and never falls.
  int Level(std::int64_t now) const;
  /// In the form of a player's.
  Value Record(std::int64_t now) const;

  /// Those after `from`, up to and including `to`: a few on most days, and at least one a week.
  std::vector<Sitting> Sittings(std::int64_t from, std::int64_t to) const;
  std::int64_t LastSeen(std::int64_t now) const;

 private:
  std::int64_t Arrival() const { return _number * ArrivalGapMs; }
  /// He has a time zone of his own: his days begin when he gets up.
  std::int64_t DayOf(std::int64_t time) const;
  std::vector<std::int64_t> SittingTimes(std::int64_t day) const;

  const Value* _village;
  std::int64_t _number;
  Dice _dice;
  double _sittingsPerDay, _ambition;
  std::int64_t _risingTime;
};
