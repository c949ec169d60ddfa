#pragma once

#include <array>
#include <concepts>
#include <ostream>
#include <ranges>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include <gtest/gtest.h>

// Prints our own values in failure messages: enumerations by name, data as JSON, collections by
// their entries, and other structs by their members. A type may have its own `PrintTo` instead.
// Nothing of ours is included here, because this is precompiled for all tests.

class Value;
class ValueMap;
std::string WriteJson(const Value& value, bool indented);

namespace readable {

using testing::internal::UniversalPrint;

template <class T>
constexpr bool IsOfLibrary() {
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_prefix(text.find('=') + 2);
  return text.starts_with("std::") || text.starts_with("__gnu") || text.starts_with("testing::");
}

template <class T>
concept Data = std::same_as<T, Value> || std::same_as<T, ValueMap>;
template <class T>
concept Enumeration = std::is_enum_v<T> && !std::convertible_to<T, int>;
template <class T>
concept Collection = std::is_class_v<T> && std::ranges::input_range<const T>;
template <class T>
concept Struct = std::is_class_v<T> && (std::is_aggregate_v<T> || std::equality_comparable<T>);

template <class T>
concept HasOwnWords = requires(std::ostream& out, const T& value) { PrintTo(value, &out); } ||
                      requires(std::ostream& out, const T& value) { out << value; };
template <class T>
concept Ours = requires { sizeof(T); } && !IsOfLibrary<T>() && !HasOwnWords<T> &&
               (Data<T> || Enumeration<T> || Collection<T> || Struct<T>);

/// "Left" of "... [Enumerator = Side::Left]"; empty for "... [Enumerator = (Side)7]".
template <auto Enumerator>
constexpr std::string_view SpelledName() {
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_suffix(1);
  text.remove_prefix(text.find_last_of(" :") + 1);
  return text.find(')') == text.npos ? text : "";
}

void PrintName(Enumeration auto value, std::ostream& out) {
  using Enum = decltype(value);
  constexpr int Tried = 12;  // values tried if an enumeration has no list of names
  auto number = static_cast<long long>(value);
  std::string_view name;
  if constexpr (requires { NamesOf(value); }) {
    name = NamesOf(value).NameOf(number);
  } else if (number >= 0 && number < Tried) {
    constexpr auto Names = []<int... Numbers>(std::integer_sequence<int, Numbers...>) {
      return std::array{SpelledName<static_cast<Enum>(Numbers)>()...};
    }(std::make_integer_sequence<int, Tried>());
    name = Names[number];
  }
  name.empty() ? out << number : out << name;
}

void PrintEntries(const Collection auto& entries, std::ostream& out) {
  const char* between = "{ ";
  for (const auto& entry : entries) {
    out << std::exchange(between, ", ");
    UniversalPrint(entry, &out);
  }
  out << (*between == '{' ? "{}" : " }");
}

/// Prints a struct from what the compiler passes: formats for `printf` and their arguments.
struct Members {
  std::ostream* out;
  bool isFirst = true;

  void Bracket(std::string_view format) {
    auto found = format.find_first_of("{}");
    if (found == format.npos) return;
    *out << format[found];
    isFirst = format[found] == '{';
  }
  void Name(const char* name) {
    *out << (std::exchange(isFirst, false) ? "" : ", ") << name << ": ";
  }
  /// `value` is a pointer to the member if `printf` cannot print it.
  template <class T>
  void Content(std::string_view format, const T& value) {
    using Pointed = std::remove_pointer_t<T>;
    if constexpr (std::is_pointer_v<T> && std::is_object_v<Pointed> && std::is_const_v<Pointed>) {
      if (format.find('*') != format.npos) return UniversalPrint(*value, out);
    }
    testing::internal::UniversalTersePrint(value, out);
  }
};
void Tell(Members* to, const char* format, const auto&...) { to->Bracket(format); }
inline void Tell(Members* to, const char*, const char*, const char*, const char* name) {
  to->Name(name);
}
void Tell(Members* to, const char* format, const char*, const char*, const char* name,
          const auto& value) {
  to->Name(name);
  to->Content(format, value);
}

}  // namespace readable

/// Replaces the library's printer, which needs a `PrintTo` in the type's own namespace.
template <readable::Ours T>
class testing::internal::UniversalPrinter<T> {
 public:
  static void Print(const T& value, std::ostream* out) {
    if constexpr (readable::Data<T>) {
      *out << WriteJson(value, false);
    } else if constexpr (readable::Enumeration<T>) {
      readable::PrintName(value, *out);
    } else if constexpr (readable::Collection<T>) {
      readable::PrintEntries(value, *out);
    } else {
      readable::Members members{out};
      __builtin_dump_struct(&value, readable::Tell, &members);
    }
  }
};
