#pragma once

#include <random>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/Value.h"

/// Varies JSON as JSON, so that inputs get past the parser: members go, come twice, change places
/// and take odd values. Texts that hold JSON themselves are varied inside.
class JsonMutator {
 public:
  explicit JsonMutator(unsigned seed) : _chance(seed) {}

  /// Empty for what is no JSON, and now and then: such bytes are better varied as bytes.
  std::string Vary(std::string_view json);
  /// With a part of the second input somewhere in the first.
  std::string Mix(std::string_view first, std::string_view second);

 private:
  /// A value, and its place in the list or map that holds it.
  struct Place {
    Value* value = nullptr;
    Value* holder = nullptr;
    std::size_t index = 0;
    std::string name;  ///< of the member, or of the list in which it stands
  };

  std::size_t Pick(std::size_t count) { return _chance() % count; }
  template <class Item>
  const Item& One(const std::vector<Item>& items) {
    return items[Pick(items.size())];
  }

  static void Collect(Value& value, std::vector<Place>& places, Place own);
  /// What else bears the same name, or anything if nothing does.
  const Value& Alike(const Place& place, const std::vector<Place>& others);
  void Change(Value& root);
  void ChangeNumbers(Value& below, const Value& into);
  void ChangeHolder(const Place& place);
  bool ChangeInside(Value& text);
  Value Odd(const Value& old);

  std::minstd_rand _chance;
};
