#include "Engine/Text/Characters.h"

#include <pango/pango.h>

#include "Engine/Text/Markup.h"

/// In bytes; joined emoji have up to 41. What is longer counts as several characters, or one with
/// thousands of accents would keep to any limit.
constexpr std::size_t LongestCharacter = 64;

std::vector<std::string> CharactersOf(std::string_view source) {
  std::string text = ValidText(source);
  auto length = static_cast<int>(text.size());
  std::vector<PangoLogAttr> letters(static_cast<std::size_t>(g_utf8_strlen(text.data(), length)) +
                                    1);
  pango_get_log_attrs(text.data(), length, -1, pango_language_get_default(), letters.data(),
                      static_cast<int>(letters.size()));
  std::vector<std::string> characters;
  const char* at = text.data();
  for (std::size_t i = 0; i + 1 < letters.size(); ++i) {
    const char* next = g_utf8_next_char(at);
    if (letters[i].is_cursor_position || characters.empty() ||
        characters.back().size() >= LongestCharacter)
      characters.emplace_back();
    characters.back().append(at, next);
    at = next;
  }
  return characters;
}
