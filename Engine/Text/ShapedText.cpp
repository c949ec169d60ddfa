#include "Engine/Text/ShapedText.h"

#include <algorithm>

void ShapedText::Finish() {
  Character end;
  end.byte = static_cast<std::uint32_t>(source.text.size());
  end.glyph = static_cast<std::uint32_t>(glyphs.size());
  end.startsWord = true;
  end.startsParagraph = !source.text.empty() && source.text.back() == '\n';
  characters.push_back(end);

  Word word;
  for (std::uint32_t i = 0; i < Length(); ++i) {
    const Character& c = characters[i];
    hasLevels |= c.level > 0;
    word.width += c.width;
    word.size = std::max(word.size, MarkOf(i).size);
    if (!c.isSpace) {
      word.solidWidth = word.width;
      word.solidEnd = i + 1;
    }
    if (!characters[i + 1].startsWord && !characters[i + 1].startsParagraph) continue;
    word.end = i + 1;
    word.endsParagraph = characters[i + 1].startsParagraph;
    words.push_back(word);
    word = {};
    word.solidEnd = i + 1;
  }
  // The line after a last line feed, where a caret can stand.
  if (words.empty() || words.back().endsParagraph) {
    word.end = Length();
    word.size = 1;
    words.push_back(word);
  }
}
