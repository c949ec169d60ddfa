#include "Engine/Data/Value.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <functional>
#include <limits>

#include "Engine/Core/Format.h"
#include "Engine/Data/Proofreader.h"

ValueMap::ValueMap() = default;
ValueMap::ValueMap(ValueMap&&) noexcept = default;
ValueMap::~ValueMap() = default;

ValueMap::ValueMap(std::initializer_list<Entry> entries) {
  for (const Entry& entry : entries) (*this)[entry.first] = entry.second;
}

ValueMap::ValueMap(const ValueMap& other) : _entries(other._entries) { MakeIndex(); }

ValueMap& ValueMap::operator=(ValueMap other) noexcept {
  _entries.swap(other._entries);
  _index.swap(other._index);
  return *this;
}

std::size_t ValueMap::IndexSize() const { return 2 * std::bit_ceil(_entries.size()); }

void ValueMap::MakeIndex() {
  _index.reset();
  if (_entries.size() <= Searched) return;
  _index = std::make_unique<std::uint32_t[]>(IndexSize());
  for (std::size_t i = 0; i < _entries.size(); ++i) AddToIndex(i);
}

void ValueMap::AddToIndex(std::size_t place) {
  std::size_t mask = IndexSize() - 1;
  std::size_t slot = std::hash<std::string_view>()(_entries[place].first) & mask;
  while (_index[slot]) slot = (slot + 1) & mask;
  _index[slot] = static_cast<std::uint32_t>(place + 1);
}

const Value* ValueMap::Find(std::string_view key) const {
  if (!_index) {
    for (const Entry& entry : _entries) {
      if (entry.first == key) return &entry.second;
    }
    return nullptr;
  }
  std::size_t mask = IndexSize() - 1;
  for (std::size_t slot = std::hash<std::string_view>()(key) & mask; _index[slot];
       slot = (slot + 1) & mask) {
    const Entry& entry = _entries[_index[slot] - 1];
    if (entry.first == key) return &entry.second;
  }
  return nullptr;
}

Value* ValueMap::Find(std::string_view key) {
  return const_cast<Value*>(std::as_const(*this).Find(key));
}

Value& ValueMap::operator[](std::string_view key) {
  if (Value* value = Find(key)) return *value;
  if (_entries.empty()) _entries.reserve(4);  // most maps are small, and there are many
  std::size_t oldSize = IndexSize();
  _entries.emplace_back(key, Value());
  if (_index && IndexSize() == oldSize) {
    AddToIndex(_entries.size() - 1);
  } else if (_entries.size() > Searched) {
    MakeIndex();
  }
  return _entries.back().second;
}

bool ValueMap::Remove(std::string_view key) {
  auto found = std::ranges::find(_entries, key, &Entry::first);
  if (found == _entries.end()) return false;
  _entries.erase(found);
  MakeIndex();
  return true;
}

std::size_t ValueMap::Size() const { return _entries.size(); }
const ValueMap::Entry* ValueMap::begin() const { return _entries.data(); }
const ValueMap::Entry* ValueMap::end() const { return _entries.data() + _entries.size(); }
ValueMap::Entry* ValueMap::begin() { return _entries.data(); }
ValueMap::Entry* ValueMap::end() { return _entries.data() + _entries.size(); }

bool operator==(const ValueMap& a, const ValueMap& b) {
  return a.Size() == b.Size() && std::ranges::all_of(a, [&](const ValueMap::Entry& entry) {
           const Value* other = b.Find(entry.first);
           return other && entry.second == *other;
         });
}

namespace {

/// The whole part of a number, or `fallback` if the type cannot hold it.
template <class Whole>
Whole Cut(double value, Whole fallback) {
  // One more than the greatest value is exact as a double, the greatest value may not be.
  constexpr double End = -static_cast<double>(std::numeric_limits<Whole>::min());
  value = std::trunc(value);
  return value >= -End && value < End ? static_cast<Whole>(value) : fallback;
}

std::string_view Trimmed(std::string_view text) {
  auto start = std::min(text.find_first_not_of(" \t\r\n"), text.size());
  return text.substr(start, text.find_last_not_of(" \t\r\n") + 1 - start);
}

bool IsWord(std::string_view text, std::string_view lowerCase) {
  return std::ranges::equal(text, lowerCase, [](char a, char b) {
    return (a >= 'A' && a <= 'Z' ? a + ('a' - 'A') : a) == b;
  });
}

}  // namespace

Value::Value(float value) : _data(static_cast<double>(value)) {
  double precise = 0;
  if (ParseNumber(::ToText(value), precise) && static_cast<float>(precise) == value) {
    _data = precise;
  }
}

bool Value::ToBool(bool fallback) const {
  switch (GetKind()) {
    case Kind::Bool:
      return std::get<bool>(_data);
    case Kind::Text: {
      std::string_view text = Trimmed(std::get<std::string>(_data));
      if (IsWord(text, "true")) return true;
      if (IsWord(text, "false")) return false;
      [[fallthrough]];
    }
    default:
      return ToReal(fallback) != 0;
  }
}

int Value::ToInt(int fallback) const {
  std::int64_t none = std::numeric_limits<std::int64_t>::min();
  std::int64_t value = ToLong(none);
  return value == static_cast<int>(value) ? static_cast<int>(value) : fallback;
}

std::int64_t Value::ToLong(std::int64_t fallback) const {
  switch (GetKind()) {
    case Kind::Bool:
      return std::get<bool>(_data);
    case Kind::Int:
      return std::get<std::int32_t>(_data);
    case Kind::Long:
      return std::get<std::int64_t>(_data);
    case Kind::Real:
      return Cut(std::get<double>(_data), fallback);
    case Kind::Text: {
      std::string_view text = Trimmed(std::get<std::string>(_data));
      long long whole = 0;
      double real = 0;
      if (ParseNumber(text, whole)) return whole;
      return ParseNumber(text, real) ? Cut(real, fallback) : fallback;
    }
    default:
      return fallback;
  }
}

double Value::ToReal(double fallback) const {
  switch (GetKind()) {
    case Kind::Bool:
      return std::get<bool>(_data);
    case Kind::Int:
      return std::get<std::int32_t>(_data);
    case Kind::Long:
      return static_cast<double>(std::get<std::int64_t>(_data));
    case Kind::Real:
      return std::get<double>(_data);
    case Kind::Text:
      ParseNumber(Trimmed(std::get<std::string>(_data)), fallback);
      return fallback;
    default:
      return fallback;
  }
}

std::string Value::ToText(std::string_view fallback) const {
  switch (GetKind()) {
    case Kind::Bool:
      return ::ToText(std::get<bool>(_data));
    case Kind::Int:
      return ::ToText(std::get<std::int32_t>(_data));
    case Kind::Long:
      return ::ToText(std::get<std::int64_t>(_data));
    case Kind::Real:
      return ::ToText(std::get<double>(_data));
    case Kind::Text:
      return std::get<std::string>(_data);
    default:
      return std::string(fallback);
  }
}

const Value::List& Value::Items() const& {
  static const List none;
  return IsList() ? std::get<List>(_data) : none;
}

const ValueMap& Value::Entries() const& {
  static const ValueMap none;
  return IsMap() ? std::get<ValueMap>(_data) : none;
}

Value::List& Value::Items() & {
  if (!IsList()) _data = List();
  return std::get<List>(_data);
}

ValueMap& Value::Entries() & {
  if (!IsMap()) _data = ValueMap();
  return std::get<ValueMap>(_data);
}

const Value& Value::operator[](std::string_view key) const& {
  static const Value none;
  const Value* found = Entries().Find(key);
  if (!found) return none;
  if (found->Origin()) {  // only while the content is checked
    if (Proofreader* proofreader = Proofreader::Present()) proofreader->OnMember(*found);
  }
  return *found;
}

const Value& Value::operator[](std::size_t index) const& {
  static const Value none;
  const List& items = Items();
  return index < items.size() ? items[index] : none;
}

bool operator==(const Value& a, const Value& b) {
  if (!a.IsNumber() || !b.IsNumber()) return a._data == b._data;
  bool aIsReal = a.GetKind() == Value::Kind::Real, bIsReal = b.GetKind() == Value::Kind::Real;
  if (aIsReal == bIsReal) return aIsReal ? a.ToReal() == b.ToReal() : a.ToLong() == b.ToLong();
  double real = aIsReal ? a.ToReal() : b.ToReal();
  std::int64_t whole = aIsReal ? b.ToLong() : a.ToLong();
  return real == std::trunc(real) && Cut(real, ~whole) == whole;
}
