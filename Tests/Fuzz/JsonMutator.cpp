#include "Tests/Fuzz/JsonMutator.h"

#include <limits>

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
  *One(places).value = *One(parts).value;
  return WriteJson(into);
}

void JsonMutator::Collect(Value& value, std::vector<Place>& places, Place own) {
  own.value = &value;
  places.push_back(own);
  std::size_t index = 0;
  if (value.IsMap()) {
    for (auto& [key, member] : value.Entries()) Collect(member, places, {nullptr, &value, index++});
  } else if (value.IsList()) {
    for (Value& item : value.Items()) Collect(item, places, {nullptr, &value, index++});
  }
}

void JsonMutator::Change(Value& root) {
  std::vector<Place> places;
  Collect(root, places, {});
  const Place& place = One(places);
  if (place.value->IsText() && Pick(4) > 0 && ChangeInside(*place.value)) return;
  std::size_t way = Pick(4);
  if (way == 0 && place.holder) return ChangeHolder(place);
  Value other = way == 1 ? *One(places).value : Odd(*place.value);  // apart, for it may lie inside
  *place.value = std::move(other);
}

/// Takes the value out, or puts it in once more.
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
  constexpr int Highest = std::numeric_limits<int>::max();
  constexpr std::size_t Long = 3000;
  static const std::vector<Value> Odds{Value(),
                                       true,
                                       false,
                                       0,
                                       1,
                                       -1,
                                       2,
                                       1000,
                                       Highest,
                                       -Highest - 1,
                                       std::numeric_limits<long long>::max(),
                                       0.5,
                                       -1e300,
                                       1e18,
                                       "",
                                       "0",
                                       "-1",
                                       "true",
                                       "../../etc/passwd",
                                       "<b>{0}",
                                       "\xFF\xFE",
                                       std::string(Long, 'x'),
                                       "2147483647-9",
                                       "0-2147483647",
                                       ValueMap(),
                                       Value::List(),
                                       Value::MakeList({0}),
                                       ValueMap{{"", 0}}};
  if (Pick(3) > 0) return One(Odds);
  if (old.IsNumber()) return old.ToReal() + (Pick(2) == 0 ? 1 : -1);
  std::string text = old.ToText();
  if (text.empty()) return One(Odds);
  std::size_t at = Pick(text.size());
  if (Pick(2) == 0)
    text.resize(at);
  else
    text[at] = static_cast<char>(_chance());
  return text;
}
