#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Backend/Neighbours/Dice.h"

/// A time at which a neighbour opens the game. What they do then is up to each domain.
struct Sitting {
  std::string userId;
  std::int64_t time = 0;
  Dice dice;
};

/// A made-up player. All about them follows from their number and the time; nothing is stored.
class Neighbour {
 public:
  static constexpr std::string_view IdPrefix = "neighbour-";
  /// Neighbours have arrived every six hours since 1970, and are numbered in that order.
  static constexpr std::int64_t ArrivalGapMs = 6 * 60 * 60 * 1000;

  /// `village` is `Data/Neighbours.json`, and must outlive the neighbour.
  Neighbour(const Value& village, std::int64_t number);

  std::int64_t Number() const { return _number; }
  std::string Id() const;
  /// For all else that a domain wants to know.
  Dice DiceFor(std::string_view subject) const { return _dice.For(subject); }

  std::string Name() const;
  /// The highest level won. It rises only at sittings, and never falls.
  int Level(std::int64_t now) const;
  /// Has the form of a player's record.
  Value Record(std::int64_t now) const;

  /// The sittings after `from`, up to and including `to`; at least one a week.
  std::vector<Sitting> Sittings(std::int64_t from, std::int64_t to) const;
  std::int64_t LastSeen(std::int64_t now) const;

 private:
  std::int64_t Arrival() const { return _number * ArrivalGapMs; }
  /// Days begin when the neighbour gets up. Each lives in another time zone.
  std::int64_t DayOf(std::int64_t time) const;
  std::vector<std::int64_t> SittingTimes(std::int64_t day) const;

  const Value* _village;
  std::int64_t _number;
  Dice _dice;
  double _sittingsPerDay, _ambition;
  std::int64_t _risingTime;
};
