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

/// False if the text is not wholly a number; `into` then stays unchanged.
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

  /// The value in the form that follows the colon in a format text: "00", "0.##", "#,##0",
  /// hexadecimal "x4". The plain text if `form` is empty.
  std::string InForm(std::string_view form) const;

 private:
  std::string _text;
  bool _isNumber = false;
};

std::string FormatAll(std::string_view text, const FormatArg* args, std::size_t count);

/// Replaces "{0}", "{1:00}" or "{0:0.##}" by the values, "{{" and "}}" by single braces. Places
/// without a value and broken braces stay as they are. Never throws.
template <class... Args>
std::string Format(std::string_view text, const Args&... args) {
  const FormatArg list[] = {FormatArg(args)..., FormatArg("")};
  return FormatAll(text, list, sizeof...(args));
}
