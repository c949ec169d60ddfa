#pragma once

#include <cstdint>
#include <vector>

#include "Engine/Math/Vector.h"
#include "Engine/Text/Markup.h"

struct AtlasGlyph;

/// A text as one endless line at size 1, in reading order. Each text size only scales it.
struct ShapedText {
  struct Glyph {
    const AtlasGlyph* picture = nullptr;
    Vector2 place;  ///< of its origin, from its character's left end on the base line
    float scale = 1;
  };
  /// One character as readers see it, with all its accents.
  struct Character {
    float width = 0;
    std::uint32_t byte = 0;   ///< where it begins in the text
    std::uint32_t glyph = 0;  ///< its first glyph; the next character's first ends them
    std::uint32_t stretch = 0;
    std::uint8_t level = 0;  ///< how deep writing directions are nested; odd levels run leftwards
    bool isSpace = false;
    bool joinsLast = false;  ///< shares its glyph with the character before
    bool startsWord = false;
    bool startsParagraph = false;
  };
  /// Characters that stay together on a line if possible, with the spaces after them.
  struct Word {
    std::uint32_t end = 0;
    std::uint32_t solidEnd = 0;  ///< without the spaces
    float width = 0, solidWidth = 0;
    float size = 0;  ///< the largest of its characters
    bool endsParagraph = false;
  };

  MarkedText source;
  std::vector<Character> characters;  ///< plus an end marker
  std::vector<Glyph> glyphs;
  std::vector<Word> words;
  bool isLeftward = false;
  bool hasLevels = false;  ///< some of it runs against the rest, or all of it leftwards

  std::uint32_t Length() const { return static_cast<std::uint32_t>(characters.size()) - 1; }
  const TextMark& MarkOf(std::uint32_t character) const {
    return source.stretches[characters[character].stretch].mark;
  }
  /// Adds the character that ends the last one, and fills `words`.
  void Finish();
};
