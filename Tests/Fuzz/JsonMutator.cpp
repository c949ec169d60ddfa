#include "Tests/Fuzz/JsonMutator.h"

#include "Engine/Data/Json.h"

std::string JsonMutator::Vary(std::string_view json) {
  constexpr std::size_t OneAsBytesOf = 20, MostChanges = 4;
  Value root = ParseJson(json);
  if (root.IsNone() || Pick(OneAsBytesOf) == 0) return {};
  for (std::size_t changes = Pick(MostChanges) + 1; changes > 0; --changes) Change(root);
  return WriteJson(root);
}

std::string JsonMutator::Mix(std::string_view first, std::string_view second) {
  Value into = ParseJson(first), from = ParseJson(second);
  std::vector<Place> places, parts;
  Collect(into, places, {});
  Collect(from, parts, {});
  const Place& place = One(places);
  *place.value = Alike(place, parts);
  return WriteJson(into);
}

void JsonMutator::Collect(Value& value, std::vector<Place>& places, Place own) {
  own.value = &value;
  places.push_back(own);
  std::size_t index = 0;
  if (value.IsMap()) {
    for (auto& [key, member] : value.Entries())
      Collect(member, places, {nullptr, &value, index++, key});
  } else if (value.IsList()) {
    for (Value& item : value.Items()) Collect(item, places, {nullptr, &value, index++, own.name});
  }
}

const Value& JsonMutator::Alike(const Place& place, const std::vector<Place>& others) {
  std::vector<Place> alike = others;
  std::erase_if(alike, [&](const Place& other) { return other.name != place.name; });
  return *One(alike.empty() ? others : alike).value;
}

void JsonMutator::Change(Value& root) {
  std::vector<Place> places;
  Collect(root, places, {});
  const Place& place = One(places);
  if (place.value->IsText() && Pick(4) > 0 && ChangeInside(*place.value)) return;
  std::size_t way = Pick(8);
  if (way == 0) return ChangeNumbers(*place.value, Odd(0));
  if (way == 1 && place.holder) return ChangeHolder(place);
  Value other = way < 5 ? Alike(place, places) : Odd(*place.value);  // copied: may be inside
  *place.value = std::move(other);
}

/// Changes all numbers at once: one by one, the fuzzer seldom hits the one that matters.
void JsonMutator::ChangeNumbers(Value& below, const Value& into) {
  std::vector<Place> places;
  Collect(below, places, {});
  for (const Place& place : places) {
    if (place.value->IsNumber()) *place.value = into;
  }
}

/// Removes the value, or inserts it a second time.
void JsonMutator::ChangeHolder(const Place& place) {
  bool goes = Pick(2) == 0;
  if (place.holder->IsList()) {
    Value::List& items = place.holder->Items();
    auto item = items.begin() + static_cast<std::ptrdiff_t>(place.index);
    if (goes)
      items.erase(item);
    else
      items.insert(item, Value(*item));
    return;
  }
  ValueMap& entries = place.holder->Entries();
  const std::string key = entries.begin()[place.index].first;
  if (goes)
    entries.Remove(key);
  else
    entries[Odd(key).ToText()] = Value(*place.value);
}

bool JsonMutator::ChangeInside(Value& text) {
  Value inner = ParseJson(text.ToText());
  if (!inner.IsMap() && !inner.IsList()) return false;
  Change(inner);
  text = WriteJson(inner);
  return true;
}

Value JsonMutator::Odd(const Value& old) {
  static const Value Odds = ParseJson(R"([
    null, true, false, 0, 1, -1, 0.5, 1000, 2147483647, -2147483648, 9223372036854775807,
    -9223372036854775808, -1e300, 1e18, "", "0", "-1", "true", "\u0000", "../../etc/passwd",
    "<b>{0}", "2147483647-9", "0-2147483647", {}, [], [0], {"": 0}])");
  constexpr std::size_t Long = 3000;
  constexpr std::size_t Small = 200;
  if (old.IsNumber() && Pick(2) == 0) return static_cast<int>(Pick(Small));
  if (Pick(3) > 0) return One(Odds.Items());
  std::string text = old.ToText();
  if (text.empty()) return std::string(Long, 'x');
  std::size_t at = Pick(text.size());
  if (Pick(2) == 0)
    text.resize(at);
  else
    text[at] = static_cast<char>(_chance());
  return text;
}
