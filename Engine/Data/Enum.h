#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "Engine/Core/Macros.h"

class EnumNames {
 public:
  struct Entry {
    std::string_view name;
    std::int64_t value = 0;
  };

  /// `list` is the enumeration's own text: "A = 1, B, C = 7".
  EnumNames(std::string_view list, std::vector<std::int64_t> values);

  /// Empty for a number without a name.
  std::string_view NameOf(std::int64_t value) const;
  /// Tries the exact name, then ignoring case, then a number.
  std::optional<std::int64_t> Find(std::string_view text) const;
  const std::vector<Entry>& All() const { return _entries; }

 private:
  std::vector<Entry> _entries;
};

/// Lets `(EnumEntry<E>)E::Name = 3` compile: keeps the value of `E::Name` and drops the assignment.
template <class E>
struct EnumEntry {
  E value;
  constexpr explicit EnumEntry(E value) : value(value) {}
  template <class Any>
  constexpr const EnumEntry& operator=(Any) const {
    return *this;
  }
  constexpr operator std::int64_t() const { return static_cast<std::int64_t>(value); }
};

#define ENUM_ENTRY(item) static_cast<std::int64_t>((EnumEntry<Self>)Self::item),

#define ENUM_WITH(linkage, Name, Number, ...)                                        \
  enum class Name : Number { __VA_ARGS__ };                                          \
  linkage const EnumNames& NamesOf(Name) {                                           \
    using Self = Name;                                                               \
    enum : Number { __VA_ARGS__ }; /* values may build on earlier names */           \
    static const EnumNames names(#__VA_ARGS__, {FOR_EACH(ENUM_ENTRY, __VA_ARGS__)}); \
    return names;                                                                    \
  }

/// An enumeration whose names data can use: ENUM(Side, Left, Right = 4, Top)
#define ENUM(Name, ...) ENUM_WITH(inline, Name, int, __VA_ARGS__)
/// Like `ENUM`, for enumerations inside a class.
#define INNER_ENUM(Name, ...) ENUM_WITH(friend, Name, int, __VA_ARGS__)

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E e) { NamesOf(e); };

/// The value's name, or its number if it has none.
template <class E>
  requires std::is_enum_v<E>
std::string ToText(E value) {
  if constexpr (NamedEnum<E>) {
    if (std::string_view name = NamesOf(value).NameOf(static_cast<std::int64_t>(value));
        !name.empty()) {
      return std::string(name);
    }
  }
  return std::to_string(static_cast<std::int64_t>(value));
}

template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view text) {
  if (auto value = NamesOf(E()).Find(text)) return static_cast<E>(*value);
  return std::nullopt;
}
