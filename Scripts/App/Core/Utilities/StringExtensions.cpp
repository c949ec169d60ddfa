#include "Scripts/App/Core/Utilities/StringExtensions.h"

#include <memory>

#include <glib.h>

namespace {

using Text = std::unique_ptr<char, decltype(&g_free)>;

std::string InCase(char* (*convert)(const char*, gssize), std::string_view text) {
  return Text(convert(text.data(), static_cast<gssize>(text.size())), g_free).get();
}

/// The position in bytes after so many characters.
std::size_t After(std::string_view text, int characters) {
  std::size_t at = 0;
  for (; at < text.size(); ++at) {
    bool beginsCharacter = (text[at] & 0xC0) != 0x80;
    if (beginsCharacter && characters-- <= 0) break;
  }
  return at;
}

}  // namespace

std::string StringExtensions::Truncate(std::string_view text, int maxLength) {
  return std::string(text.substr(0, After(text, maxLength)));
}

std::string StringExtensions::UppercaseFirst(std::string_view text) {
  if (text.empty()) return "";
  std::size_t second = After(text, 1);
  return InCase(g_utf8_strup, text.substr(0, second)) + InCase(g_utf8_strdown, text.substr(second));
}

std::string StringExtensions::ToLower(std::string_view text) {
  return text.empty() ? "" : InCase(g_utf8_strdown, text);
}

std::string StringExtensions::ToUpper(std::string_view text) {
  return text.empty() ? "" : InCase(g_utf8_strup, text);
}

std::string_view StringExtensions::Trim(std::string_view text) {
  while (!text.empty() && g_ascii_isspace(text.front())) text.remove_prefix(1);
  while (!text.empty() && g_ascii_isspace(text.back())) text.remove_suffix(1);
  return text;
}
