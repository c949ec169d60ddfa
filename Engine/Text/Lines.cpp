#include "Engine/Text/Lines.h"

#include <algorithm>
#include <limits>
#include <string_view>
#include <tuple>

namespace {

constexpr float SizeStep = 0.25f;

float LengthOf(const ShapedText::Word& word, std::uint32_t start, float spacing) {
  return word.solidWidth + spacing * static_cast<float>(word.solidEnd - start);
}

/// Fills lines word by word. `beginsLine` gets the line's length with the next word, and decides
/// whether that begins a new line.
template <class BeginsLine>
void Fill(TextLines& into, const ShapedText& text, float width, float spacing,
          BeginsLine beginsLine) {
  into.lines.clear();
  into.hasBrokenWord = false;
  TextLine line;
  float used = 0;  // with the spaces at its end
  auto endLine = [&](std::uint32_t next) {
    line.next = next;
    line.width = std::max(0.f, line.width - (line.end > line.first ? spacing : 0));
    if (line.size == 0) line.size = 1;
    into.lines.push_back(line);
    line = {.first = next, .end = next};
    used = 0;
  };

  std::uint32_t start = 0;
  for (const ShapedText::Word& word : text.words) {
    float solid = LengthOf(word, start, spacing);
    if (beginsLine(word, used + solid) && used > 0) endLine(start);
    if (solid > width) {
      into.hasBrokenWord = true;
      for (std::uint32_t i = start; i < word.solidEnd; ++i) {
        float step = text.characters[i].width + spacing;
        if (used > 0 && used + step > width && !text.characters[i].joinsLast) endLine(i);
        used += step;
        line.width = used;
        line.end = i + 1;
        line.size = std::max(line.size, word.size);
      }
      used += word.width - word.solidWidth;
    } else {
      if (word.solidEnd > start) {
        line.width = used + solid;
        line.end = word.solidEnd;
      }
      used += word.width + spacing * static_cast<float>(word.end - start);
      line.size = std::max(line.size, word.size);
    }
    start = word.end;
    if (word.endsParagraph) endLine(start);
  }
  if (!text.words.back().endsParagraph) endLine(start);
}

char LastLetter(const ShapedText& text, const ShapedText::Word& word) {
  return word.solidEnd > 0 ? text.source.text[text.characters[word.solidEnd - 1].byte] : ' ';
}

/// How much a line's length counts if the line ends with this word. Less after a sentence or a part
/// of one; more after a short word or the first word of a sentence, which belong to what follows.
float WeightOfEnd(const ShapedText& text, std::size_t index) {
  constexpr float Best = 0.75f;  // two lines may then be as 3 to 5, or 3 to 1
  constexpr float Good = 0.9f;   // as 5 to 7
  constexpr float Bad = 1.15f;
  constexpr std::uint32_t Short = 2;
  auto endsWith = [&](const ShapedText::Word& word, std::string_view signs) {
    return signs.find(LastLetter(text, word)) != std::string_view::npos;
  };
  const ShapedText::Word& word = text.words[index];
  if (endsWith(word, ".!?")) return Best;
  if (endsWith(word, ",:;")) return Good;
  if (index == 0) return 1;
  const ShapedText::Word& last = text.words[index - 1];
  bool hasSpace = word.end > word.solidEnd;  // else the language can break anywhere
  bool isShort = hasSpace && word.solidEnd <= last.end + Short;
  return isShort || endsWith(last, ".!?") ? Bad : 1;
}

/// The best lines from a word to its paragraph's end: few, low and then about equally long.
struct Ending {
  int lines = 0;
  float height = 0;
  float squares = 0;     ///< of the lines' lengths; least when all are equal
  std::size_t next = 0;  ///< the word that begins the next line

  bool IsBetterThan(const Ending& other) const {
    return std::tie(lines, height, squares) < std::tie(other.lines, other.height, other.squares);
  }
};

/// The best ending for each word, as if a line began with it.
std::vector<Ending> FindEndings(const ShapedText& text, float width, float spacing) {
  const auto& words = text.words;
  std::vector<Ending> endings(words.size() + 1);
  for (std::size_t first = words.size(); first-- > 0;) {
    std::uint32_t start = first > 0 ? words[first - 1].end : 0;
    float used = 0, size = 0;
    for (std::size_t i = first; i < words.size(); ++i) {
      const ShapedText::Word& word = words[i];
      float length = used + LengthOf(word, start, spacing);
      if (used > 0 && length > width) break;
      size = std::max(size, word.size);
      bool isLast = word.endsParagraph || i + 1 == words.size();
      Ending rest = isLast ? Ending() : endings[i + 1];
      float square = length * length * (isLast ? 1 : WeightOfEnd(text, i));
      Ending ending{rest.lines + 1, rest.height + size, rest.squares + square, i + 1};
      if (i == first || !endings[first].IsBetterThan(ending)) endings[first] = ending;
      if (word.endsParagraph) break;
      used += word.width + spacing * static_cast<float>(word.end - start);
      start = word.end;
    }
  }
  return endings;
}

}  // namespace

float StepBetween(const TextLine& last, const TextLine& next, float lineSpacing) {
  return (last.size + next.size) / 2 * TextLineHeight * lineSpacing;
}

float HeightOf(std::span<const TextLine> lines, float lineSpacing) {
  float height = (lines.front().size + lines.back().size) / 2 * TextLineHeight;
  for (std::size_t i = 1; i < lines.size(); ++i) {
    height += StepBetween(lines[i - 1], lines[i], lineSpacing);
  }
  return height;
}

void TextLines::Break(const ShapedText& text, float width, float spacing) {
  width = width * RoundingRoom + spacing;
  Fill(*this, text, width, spacing,
       [&](const ShapedText::Word&, float length) { return length > width; });
}

void TextLines::Balance(const ShapedText& text, float width, float spacing) {
  if (lines.size() == 1 || hasBrokenWord) return;
  width = width * RoundingRoom + spacing;
  std::vector<Ending> endings = FindEndings(text, width, spacing);
  std::size_t next = 0;
  Fill(*this, text, width, spacing, [&](const ShapedText::Word& word, float) {
    if (&word != text.words.data() + next) return false;
    next = endings[next].next;
    return true;
  });
}

float TextLines::Width() const {
  float width = 0;
  for (const TextLine& line : lines) width = std::max(width, line.width);
  return width;
}

float FitSize(const ShapedText& text, float size, float smallest, Vector2 limits, bool wraps,
              float spacing, float lineSpacing, TextLines& into) {
  constexpr float Endless = std::numeric_limits<float>::max();
  float width = limits.x > 0 ? limits.x : Endless;
  float height = limits.y > 0 ? limits.y : Endless;
  auto fits = [&](float at) {
    into.Break(text, wraps ? width / at : Endless, spacing);
    return !into.hasBrokenWord && into.Width() * at <= width * RoundingRoom &&
           HeightOf(into.lines, lineSpacing) * at <= height * RoundingRoom;
  };
  if (fits(size) || smallest >= size) return size;
  float low = smallest, high = size;
  while (high - low > SizeStep) {
    float middle = (low + high) / 2;
    (fits(middle) ? low : high) = middle;
  }
  return low;
}
