#include "Engine/Text/Lines.h"

#include <algorithm>
#include <limits>

namespace {

constexpr float SizeStep = 0.25f;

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
  lines.clear();
  hasBrokenWord = false;
  width = width * RoundingRoom + spacing;
  TextLine line;
  float used = 0;  // with the spaces at its end
  auto endLine = [&](std::uint32_t next) {
    line.next = next;
    line.width = std::max(0.f, line.width - (line.end > line.first ? spacing : 0));
    if (line.size == 0) line.size = 1;
    lines.push_back(line);
    line = {.first = next, .end = next};
    used = 0;
  };

  std::uint32_t start = 0;
  for (const ShapedText::Word& word : text.words) {
    float solid = word.solidWidth + spacing * static_cast<float>(word.solidEnd - start);
    if (used > 0 && used + solid > width) endLine(start);
    if (solid > width) {
      hasBrokenWord = true;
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
