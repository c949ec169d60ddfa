#pragma once

#include <random>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/Value.h"

/// Varies JSON as JSON, so that inputs get past the parser: removes, repeats and exchanges members,
/// and gives them odd values. Also varies JSON inside texts.
class JsonMutator {
 public:
  explicit JsonMutator(unsigned seed) : _chance(seed) {}

  /// Empty if the input is not JSON, and now and then: the fuzzer then varies the bytes.
  std::string Vary(std::string_view json);
  /// Puts a part of the second input somewhere into the first.
  std::string Mix(std::string_view first, std::string_view second);

 private:
  /// A value, and its place in the list or map that holds it.
  struct Place {
    Value* value = nullptr;
    Value* holder = nullptr;
    std::size_t index = 0;
    std::string name;  ///< of the member, or of the list that holds the value
  };

  std::size_t Pick(std::size_t count) { return _chance() % count; }
  template <class Item>
  const Item& One(const std::vector<Item>& items) {
    return items[Pick(items.size())];
  }

  static void Collect(Value& value, std::vector<Place>& places, Place own);
  /// Another value of the same name, or any if there is none.
  const Value& Alike(const Place& place, const std::vector<Place>& others);
  void Change(Value& root);
  void ChangeNumbers(Value& below, const Value& into);
  void ChangeHolder(const Place& place);
  bool ChangeInside(Value& text);
  Value Odd(const Value& old);

  std::minstd_rand _chance;
};
