#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>

#include "Engine/Data/Enum.h"

/// The text forms of numbers and truth values, the same in every locale: "12", "0.5", "true".
std::string ToText(bool value);
std::string ToText(long long value);
std::string ToText(unsigned long long value);
std::string ToText(double value);
std::string ToText(float value);
template <std::integral T>
  requires(!std::is_same_v<T, bool>)
std::string ToText(T value) {
  if constexpr (std::is_signed_v<T>)
    return ToText(static_cast<long long>(value));
  else
    return ToText(static_cast<unsigned long long>(value));
}

/// False, and `into` unchanged, for a text that is not wholly a number.
bool ParseNumber(std::string_view text, long long& into);
bool ParseNumber(std::string_view text, int& into);
bool ParseNumber(std::string_view text, double& into);
bool ParseNumber(std::string_view text, float& into);

/// One value for a place in a format text.
class FormatArg {
 public:
  FormatArg(std::string_view text) : _text(text) {}
  FormatArg(const std::string& text) : _text(text) {}
  FormatArg(const char* text) : _text(text ? text : "") {}
  FormatArg(char letter) : _text(1, letter) {}
  FormatArg(bool value) : _text(ToText(value)) {}
  template <class T>
    requires(std::is_arithmetic_v<T> && !std::is_same_v<T, bool>)
  FormatArg(T value) : _text(ToText(value)), _isNumber(true) {}
  template <class T>
    requires std::is_enum_v<T>
  FormatArg(T value) : _text(ToText(value)) {}

  /// In the form after the colon: "00", "0.##", "#,##0", hexadecimal "x4"; the plain text without
  /// one.
  std::string InForm(std::string_view form) const;

 private:
  std::string _text;
  bool _isNumber = false;
};

std::string FormatAll(std::string_view text, const FormatArg* args, std::size_t count);

/// Fills "{0}", "{1:00}", "{0:0.##}"; "{{" and "}}" stand for the braces themselves. A place
/// without a value and a broken brace stay as they are; nothing throws.
template <class... Args>
std::string Format(std::string_view text, const Args&... args) {
  const FormatArg list[] = {FormatArg(args)..., FormatArg("")};
  return FormatAll(text, list, sizeof...(args));
}
