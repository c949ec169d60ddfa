#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class Value;

/// Text keys with values, in the order in which they were set.
class ValueMap {
 public:
  using Entry = std::pair<std::string, Value>;

  ValueMap();
  ValueMap(std::initializer_list<Entry> entries);
  ValueMap(const ValueMap&);
  ValueMap(ValueMap&&) noexcept;
  ValueMap& operator=(ValueMap) noexcept;
  ~ValueMap();

  /// The value of a key, or null when there is none.
  const Value* Find(std::string_view key) const;
  Value* Find(std::string_view key);
  /// The value of a key, which is added if there is none.
  Value& operator[](std::string_view key);
  bool Remove(std::string_view key);

  std::size_t Size() const;
  bool IsEmpty() const { return Size() == 0; }
  const Entry* begin() const;
  const Entry* end() const;
  Entry* begin();
  Entry* end();

  friend bool operator==(const ValueMap&, const ValueMap&);

 private:
  static constexpr std::size_t Searched = 16;  ///< maps with more entries have an index

  std::size_t IndexSize() const;
  void MakeIndex();
  void AddToIndex(std::size_t place);

  std::vector<Entry> _entries;
  std::unique_ptr<std::uint32_t[]> _index;  ///< by hash: places in the list + 1, or 0
};

/// Any value of data files, replies and settings. Whole numbers remember whether they are 32 or 64
/// bits wide, because stored records do. The `To...` functions convert if they can, and return the
/// fallback otherwise.
class Value {
 public:
  enum class Kind { None, Bool, Int, Long, Real, Text, List, Map };
  using List = std::vector<Value>;

  Value() = default;
  Value(std::nullptr_t) {}
  template <std::same_as<bool> T>  // or pointers would become truth values
  Value(T value) : _data(value) {}
  Value(int value) : _data(static_cast<std::int32_t>(value)) {}
  Value(unsigned value) : _data(static_cast<std::int64_t>(value)) {}
  Value(long value) : _data(static_cast<std::int64_t>(value)) {}
  Value(unsigned long value) : _data(static_cast<std::int64_t>(value)) {}
  Value(long long value) : _data(static_cast<std::int64_t>(value)) {}
  Value(double value) : _data(value) {}
  Value(float value);  ///< 0.1f becomes 0.1, not 0.10000000149011612
  Value(const char* text) : _data(std::string(text)) {}
  Value(std::string_view text) : _data(std::string(text)) {}
  Value(std::string text) : _data(std::move(text)) {}
  Value(List list) : _data(std::move(list)) {}
  Value(ValueMap map) : _data(std::move(map)) {}

  static Value MakeList(std::initializer_list<Value> items) { return Value(List(items)); }

  Kind GetKind() const { return static_cast<Kind>(_data.index()); }
  bool IsNone() const { return GetKind() == Kind::None; }
  bool IsNumber() const { return GetKind() >= Kind::Int && GetKind() <= Kind::Real; }
  bool IsText() const { return GetKind() == Kind::Text; }
  bool IsList() const { return GetKind() == Kind::List; }
  bool IsMap() const { return GetKind() == Kind::Map; }

  bool ToBool(bool fallback = false) const;
  int ToInt(int fallback = 0) const;
  std::int64_t ToLong(std::int64_t fallback = 0) const;
  double ToReal(double fallback = 0) const;
  float ToFloat(float fallback = 0) const { return static_cast<float>(ToReal(fallback)); }
  std::string ToText(std::string_view fallback = "") const;

  /// The items or entries; empty ones for a value of another kind.
  const List& Items() const&;
  const ValueMap& Entries() const&;
  /// Turns a value of another kind into an empty list or map first.
  List& Items() &;
  ValueMap& Entries() &;
  // A temporary value gives its contents away, so that loops can run over the result of a call.
  List Items() && { return std::move(Items()); }
  ValueMap Entries() && { return std::move(Entries()); }

  /// A member of a map or an item of a list; none when it is not there.
  const Value& operator[](std::string_view key) const&;
  const Value& operator[](std::size_t index) const&;
  const Value& operator[](std::size_t index) & { return std::as_const(*this)[index]; }
  Value& operator[](std::string_view key) & { return Entries()[key]; }
  Value operator[](std::string_view key) && { return std::as_const(*this)[key]; }
  Value operator[](std::size_t index) && { return std::as_const(*this)[index]; }

  /// Where a proofreader (`Proofreader.h`) has seen the value written; 0 unless the content is
  /// being checked. Copies keep it, comparisons ignore it.
  std::uint32_t Origin() const { return _origin; }
  Value& WrittenAt(std::uint32_t origin) {
    _origin = origin;
    return *this;
  }

  /// Numbers of different kinds are equal if their values are.
  friend bool operator==(const Value& a, const Value& b);

 private:
  [[no_unique_address]] std::variant<std::monostate, bool, std::int32_t, std::int64_t, double,
                                     std::string, List, ValueMap> _data;
  std::uint32_t _origin = 0;  // fits into padding of `_data`
};
static_assert(sizeof(Value) == 40);
