#pragma once

#include <initializer_list>
#include <optional>
#include <string>

#include "Engine/Data/Value.h"

/// What an event says, in the order in which it is sent. A recorder is one such list:
///
///   RecordEvent(season_pass_claim_prize, {{"prize_level", prize.Level},
///                                         {"league_tier", UnlessNegative(prize.Tier)},
///                                         {"prize_bundle", UnlessEmpty(prize.Bundle)},
///                                         {"is_paid", TrueOrFalse(prize.IsPaid)}});
class EventParams : public ValueMap {
 public:
  /// Without a value it is left out.
  struct Param {
    std::string name;
    std::optional<Value> value;
  };

  EventParams() = default;
  EventParams(std::initializer_list<Param> params) { Set(params); }
  EventParams(ValueMap params) : ValueMap(std::move(params)) {}

  /// Takes the place of what has the same name.
  void Set(std::initializer_list<Param> params);
  void Set(const EventParams& params);
  /// Counts from 0.
  void Increment(std::string_view name, int count = 1);
};

std::optional<Value> UnlessEmpty(const std::string& text);
std::optional<Value> UnlessNegative(int number);
/// "True" or "False"; some events tell truth values so, others as 1 and 0.
std::string TrueOrFalse(bool value);
