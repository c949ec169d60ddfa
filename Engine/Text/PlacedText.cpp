#include "Engine/Text/PlacedText.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>
#include <span>

namespace {

constexpr float Endless = std::numeric_limits<float>::max();

/// Half the height of capitals. A line's middle is the middle of its capitals.
constexpr float CapitalsMiddle = 0.35f;

float WidthOf(const ShapedText& text) {
  float width = 0;
  for (const auto& character : text.characters) width += character.width;
  return width;
}

/// The characters from left to right: stretches are reversed, the innermost first.
std::vector<std::uint32_t> VisualOrder(const ShapedText& text, const TextLine& line) {
  std::vector<std::uint32_t> order(line.end - line.first);
  std::iota(order.begin(), order.end(), line.first);
  auto level = [&](std::uint32_t character) { return text.characters[character].level; };
  int highest = 0;
  for (std::uint32_t character : order) highest = std::max<int>(highest, level(character));
  for (; highest > 0; --highest) {
    auto inside = [&](std::uint32_t character) { return level(character) >= highest; };
    for (auto at = order.begin(); at != order.end();) {
      auto first = std::find_if(at, order.end(), inside);
      at = std::find_if_not(first, order.end(), inside);
      std::reverse(first, at);
    }
  }
  return order;
}

}  // namespace

PlacedText::PlacedText(std::shared_ptr<const ShapedText> text,
                       std::shared_ptr<const ShapedText> dots, const TextStyle& style,
                       const TextBox& box, TextAlign align)
    : _text(std::move(text)),
      _dots(std::move(dots)),
      _style(style),
      _box(box),
      _size(std::max(style.size, 0.01f)),
      // Letters that are joined in writing cannot stand apart.
      _spacing(_text->isLeftward ? 0 : style.letterSpacing / _size) {
  _style.size = _size;
  _box.align = align;
  TextLines broken;
  bool wraps = box.wrap && box.width > 0;
  if (box.fit) {
    _size = FitSize(*_text, _size, box.smallest, {box.width, box.height}, wraps, _spacing,
                    style.lineSpacing, broken);
  }
  float width = wraps ? box.width / _size : Endless;
  broken.Break(*_text, width, _spacing);
  std::size_t end = broken.lines.size();
  if (box.overflow == TextOverflow::Ellipsis) end = LinesOnPage(broken.lines);
  bool isCut = end < broken.lines.size();
  // Full lines leave the least to be cut off, so a cut text is not balanced.
  if (box.balance && wraps && !isCut) broken.Balance(*_text, width, _spacing);
  _lines = std::move(broken.lines);
  if (box.overflow == TextOverflow::Ellipsis) {
    _lines.resize(end);
    for (TextLine& line : _lines) {
      bool isWide = box.width > 0 && line.width * _size > box.width * RoundingRoom;
      if (isWide || (isCut && &line == &_lines.back())) CutLine(line);
    }
  }
  PlaceLines();
  FindLinksAndPictures();
}

void PlacedText::CutLine(TextLine& line) {
  float dots = WidthOf(*_dots);
  float room = (_box.width > 0 ? _box.width * RoundingRoom / _size : Endless) - dots;
  const auto& characters = _text->characters;
  std::uint32_t end = line.first;
  float width = 0;
  while (end < line.end && width + characters[end].width <= room) {
    width += characters[end++].width + _spacing;
  }
  while (end > line.first && (characters[end - 1].isSpace || characters[end].joinsLast)) {
    width -= characters[--end].width + _spacing;
  }
  line.end = end;
  line.width = width + dots;
  line.hasDots = true;
}

std::size_t PlacedText::LinesOnPage(std::span<const TextLine> lines) const {
  if (_box.height <= 0) return lines.size();
  auto fits = [&](std::size_t some) {
    return HeightOf(lines.first(some), _style.lineSpacing) * _size <= _box.height * RoundingRoom;
  };
  std::size_t count = 1;
  while (count < lines.size() && fits(count + 1)) ++count;
  return count;
}

void PlacedText::PlaceLines() {
  float width = 0;
  for (const TextLine& line : _lines) width = std::max(width, line.width * _size);
  if (_text->Length() > 0) _seen.x = width;
  if (_box.width > 0) width = _box.width;

  _lefts.resize(_text->Length());
  std::size_t first = 0;
  for (int page = 0; first < _lines.size(); ++page) {
    std::span<const TextLine> lines = std::span(_lines).subspan(first);
    if (_box.overflow == TextOverflow::Page) lines = lines.first(LinesOnPage(lines));
    std::size_t end = first + lines.size();
    float height = HeightOf(lines, _style.lineSpacing);
    if (_text->Length() > 0) _seen.y = std::max(_seen.y, height * _size);
    float free = _box.height > 0 ? _box.height - height * _size : 0;
    float middle =
        free * _box.vertical + (height - _lines[first].size * TextLineHeight / 2) * _size;
    for (std::size_t i = first; i < end; ++i) {
      TextLine& line = _lines[i];
      if (i > first) middle -= StepBetween(_lines[i - 1], line, _style.lineSpacing) * _size;
      line.page = page;
      line.base = middle - CapitalsMiddle * line.size * _size;
      float room = width - line.width * _size;
      if (_box.align == TextAlign::Center) line.left = room / 2;
      if (_box.align == TextAlign::Right) line.left = room;
      PlaceCharacters(line);
    }
    first = end;
  }
}

void PlacedText::PlaceCharacters(TextLine& line) {
  float pen = line.left;
  auto place = [&](std::uint32_t character) {
    _lefts[character] = pen;
    pen += (_text->characters[character].width + _spacing) * _size;
  };
  auto placeDots = [&] {
    line.dots = pen;
    if (line.hasDots) pen += WidthOf(*_dots) * _size;
  };
  if (_text->isLeftward) placeDots();
  if (_text->hasLevels) {
    for (std::uint32_t character : VisualOrder(*_text, line)) place(character);
  } else {
    for (std::uint32_t i = line.first; i < line.end; ++i) place(i);
  }
  if (!_text->isLeftward) placeDots();
  // Spaces at the line's end are placed beyond it, for carets.
  if (_text->isLeftward) pen = line.left;
  for (std::uint32_t i = line.end; i < line.next; ++i) {
    if (_text->isLeftward) {
      pen -= _text->characters[i].width * _size;
      _lefts[i] = pen;
    } else {
      place(i);
    }
  }
}

void PlacedText::FindLinksAndPictures() {
  const auto& stretches = _text->source.stretches;
  for (const std::string& id : _text->source.links) _links.push_back({id, {}, 0});
  if (std::none_of(stretches.begin(), stretches.end(), [](const auto& stretch) {
        return stretch.mark.link >= 0 || !stretch.mark.sprite.empty();
      })) {
    return;
  }
  for (const TextLine& line : _lines) {
    int last = -1;
    for (std::uint32_t i = line.first; i < line.end; ++i) {
      const TextMark& mark = _text->MarkOf(i);
      Rect box = BoxOf(line, i);
      if (!mark.sprite.empty()) {
        float size = mark.size * _size;
        _pictures.push_back({mark.sprite,
                             {box.x, box.Center().y - size / 2, size, size},
                             static_cast<int>(i),
                             line.page});
      }
      if (mark.link >= 0) {
        Link& link = _links[static_cast<std::size_t>(mark.link)];
        if (link.boxes.empty()) link.page = line.page;
        if (mark.link == last) {
          Rect& known = link.boxes.back();
          known = Rect::Between({std::min(known.x, box.x), known.y},
                                {std::max(known.Right(), box.Right()), known.Top()});
        } else {
          link.boxes.push_back(box);
        }
      }
      last = mark.link;
    }
  }
}

int PlacedText::FirstCharacter(int page) const {
  for (const TextLine& line : _lines) {
    if (line.page >= page) return static_cast<int>(line.first);
  }
  return CharacterCount();
}

int PlacedText::ByteAt(int character) const {
  return static_cast<int>(
      _text->characters[static_cast<std::size_t>(std::clamp(character, 0, CharacterCount()))].byte);
}

const TextLine& PlacedText::LineOf(int character) const {
  auto after = std::find_if(_lines.begin() + 1, _lines.end(), [&](const TextLine& line) {
    return static_cast<int>(line.first) > character;
  });
  return after[-1];
}

Rect PlacedText::BoxOf(const TextLine& line) const {
  float height = TextLineHeight * line.size * _size;
  float middle = line.base + CapitalsMiddle * line.size * _size;
  return {line.left, middle - height / 2, line.width * _size, height};
}

Rect PlacedText::BoxOf(const TextLine& line, std::uint32_t character) const {
  Rect box = BoxOf(line);
  box.x = _lefts[character];
  box.width = _text->characters[character].width * _size;
  return box;
}

Rect PlacedText::CaretAt(int character) const {
  character = std::clamp(character, 0, CharacterCount());
  const TextLine& line = LineOf(character);
  auto at = static_cast<std::uint32_t>(character);
  Rect caret = BoxOf(line);
  // At the end of the text, the caret stands behind the last character instead.
  bool isBehind = at == _text->Length();
  if (!isBehind || at > line.first) {
    if (isBehind) --at;
    Rect box = BoxOf(line, at);
    bool isLeftward = _text->characters[at].level % 2 == 1;
    caret.x = isLeftward != isBehind ? box.Right() : box.x;
  }
  caret.width = _size / 16;
  caret.x -= caret.width / 2;
  return caret;
}

int PlacedText::CharacterAt(Vector2 point) const {
  auto distance = [&](const TextLine& line) { return std::abs(BoxOf(line).Center().y - point.y); };
  const TextLine& line = *std::min_element(
      _lines.begin(), _lines.end(),
      [&](const TextLine& a, const TextLine& b) { return distance(a) < distance(b); });
  int nearest = static_cast<int>(line.first);
  float least = Endless;
  int last = static_cast<int>(line.next) - (line.next < _text->Length() ? 1 : 0);
  for (int i = nearest; i <= last; ++i) {
    float away = std::abs(CaretAt(i).Center().x - point.x);
    if (away < least) nearest = i;
    least = std::min(least, away);
  }
  return nearest;
}
