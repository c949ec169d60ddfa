#pragma once

#include <initializer_list>
#include <optional>
#include <string>

#include "Engine/Data/Value.h"

/// The parameters of an event, in the order in which they are sent. A recorder is one such list:
///
///   RecordEvent(season_pass_claim_prize, {{"prize_level", prize.Level},
///                                         {"league_tier", UnlessNegative(prize.Tier)},
///                                         {"prize_bundle", UnlessEmpty(prize.Bundle)},
///                                         {"is_paid", TrueOrFalse(prize.IsPaid)}});
class EventParams : public ValueMap {
 public:
  /// Left out if it has no value.
  struct Param {
    std::string name;
    std::optional<Value> value;
  };

  EventParams() = default;
  EventParams(std::initializer_list<Param> params) { Set(params); }
  EventParams(ValueMap params) : ValueMap(std::move(params)) {}

  /// Replaces parameters of the same name.
  void Set(std::initializer_list<Param> params);
  void Set(const EventParams& params);
  /// Counts from 0.
  void Increment(std::string_view name, int count = 1);
};

std::optional<Value> UnlessEmpty(const std::string& text);
std::optional<Value> UnlessNegative(int number);
/// Some events have "True" and "False" as truth values, others 1 and 0.
std::string TrueOrFalse(bool value);
