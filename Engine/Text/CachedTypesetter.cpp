#include "Engine/Text/CachedTypesetter.h"

#include <utility>

namespace {

constexpr std::size_t MostCharacters = 50'000;
constexpr std::size_t LeastLength = 16;  ///< added to each length, so tiny texts count too

TextAlign Resolved(TextAlign align, bool startsRight) {
  if (align == TextAlign::Start) return startsRight ? TextAlign::Right : TextAlign::Left;
  if (align == TextAlign::End) return startsRight ? TextAlign::Left : TextAlign::Right;
  return align;
}

}  // namespace

std::shared_ptr<const TextLayout> CachedTypesetter::Set(std::string_view text,
                                                        const TextStyle& style,
                                                        const TextBox& box) {
  std::shared_ptr<const ShapedText> shaped = Find(text, style.font, style.tags), dots;
  // Three dots, because some faces lack the one character for them.
  if (box.overflow == TextOverflow::Ellipsis) dots = Find("...", style.font, false);
  bool startsRight = shaped->isLeftward || IsLeftward();
  return std::make_shared<PlacedText>(std::move(shaped), std::move(dots), style, box,
                                      Resolved(box.align, startsRight));
}

std::shared_ptr<const ShapedText> CachedTypesetter::Find(std::string_view text,
                                                         const std::string& font, bool tags) {
  _key.assign(tags ? "<" : ">").append(font).append(1, '\0').append(text);
  if (auto known = _recent.find(_key); known != _recent.end()) return known->second;
  std::shared_ptr<const ShapedText> shaped;
  if (auto known = _old.find(_key); known != _old.end()) {
    shaped = known->second;
  } else {
    std::string valid = ValidText(text);
    shaped =
        std::make_shared<ShapedText>(Shape(tags ? ReadMarkup(valid) : WithoutMarkup(valid), font));
  }
  _recentLength += shaped->Length() + LeastLength;
  if (_recentLength > MostCharacters) {
    _old = std::exchange(_recent, {});
    _recentLength = shaped->Length() + LeastLength;
  }
  _recent.emplace(_key, shaped);
  return shaped;
}

void CachedTypesetter::Forget() {
  _recent.clear();
  _old.clear();
  _recentLength = 0;
}
