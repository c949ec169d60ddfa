#include "Engine/Interface/Text.h"

#include <map>
#include <utility>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Scene/World.h"
#include "Engine/Text/Terms.h"

REGISTER(Text)

namespace {

/// Makes a text with the values of a row of the styles, and of the rows that it extends.
std::shared_ptr<const Text> ReadStyle(const std::string& name) {
  auto all = Assets::Get<Value>("TextStyles");
  const Value* row = all ? all->Entries().Find(name) : nullptr;
  if (!row) return nullptr;
  std::vector<const Value*> rows{row};
  while (const Value* base = rows.back()->Entries().Find("extends")) {
    row = all->Entries().Find(base->ToText());
    if (!row || rows.size() > 10) break;
    rows.push_back(row);
  }
  auto style = std::make_shared<Text>();
  Reading reading;
  for (auto from = rows.rbegin(); from != rows.rend(); ++from) {
    for (const auto& [word, value] : (*from)->Entries()) {
      if (word == "extends") continue;
      const Field* field = Class::Of<Text>().FindField(word);
      if (field)
        field->type->Read(value, field->In(static_cast<Counted*>(style.get())), reading);
      else
        Log::Warning("TextStyles, " + name + ": a text has no " + word);
    }
  }
  return style;
}

const ContentRule allStyles("TextStyles", [](ContentCheck& check) {
  if (auto all = Assets::Get<Value>("TextStyles")) {
    for (const auto& [name, row] : all->Entries()) check.About(row, [&] { ReadStyle(name); });
  }
});
const ContentNames styleNames("text style", [] {
  std::set<std::string> names;
  if (auto all = Assets::Get<Value>("TextStyles")) {
    for (const auto& [name, row] : all->Entries()) names.insert(name);
  }
  return names;
});

const AssetKind<Text> textStyles("text style", ReadStyle, {.kept = true});

/// Gives the typesetter the materials that the text's tags name, because it does not know where
/// they are kept.
void TellMaterials(std::string_view text) {
  constexpr std::string_view tag = "<material=";
  for (auto at = text.find(tag); at != text.npos; at = text.find(tag, at + 1)) {
    std::string_view name = text.substr(at + tag.size(), text.find('>', at) - at - tag.size());
    if (name.starts_with('"')) name = name.substr(1, name.size() - 2);
    if (auto material = Assets::Get<Material>(std::string(name)))
      Typesetter::Current().SetMaterial(name, material->upper, material->lower);
  }
}

bool followsLanguage = false;
const Reset resetText([] { followsLanguage = false; });

}  // namespace

void Text::FollowLanguage() {
  if (std::exchange(followsLanguage, true)) return;
  Typesetter::Current();  // its own listener has to run first
  Terms::LanguageChanged().Add([] {
    for (const Ref<Text>& text : World::FindAll<Text>(true)) {
      text->_translated.reset();
      text->Changed();
    }
  });
}

void Text::Changed() {
  _layout = nullptr;
  _measures = {};
  Layout::MarkWish(*Object());
}

void Text::FieldsChanged() {
  Graphic::FieldsChanged();
  _translated.reset();
  TakeStyle();
  Changed();
}

/// Copies the style's values into all fields that still have the former style's.
void Text::TakeStyle() {
  static const auto none = std::make_shared<const Text>();
  auto style = _styleName.empty() ? none : Assets::Get<Text>(_styleName);
  if (!_taken) _taken = none;
  if (!style || style == _taken) return;
  const Counted *from = style.get(), *former = _taken.get();
  Counted* into = this;
  for (const Field& field : Class::Of<Text>().Fields().All()) {
    if (field.type->IsSame(field.In(into), field.In(former)))
      field.type->Copy(field.In(from), field.In(into));
  }
  _taken = style;
}

const std::string& Text::GetText() const {
  if (_term.empty()) return _literal;
  if (!_translated) _translated = Terms::Get(_term);
  return *_translated;
}

void Text::SetText(std::string_view literal) {
  if (_term.empty() && _literal == literal) return;
  _term.clear();
  _literal = literal;
  Changed();
}

void Text::SetTerm(std::string_view key) {
  if (_term == key) return;
  _term = key;
  _translated.reset();
  Changed();
}

void Text::SetStyle(std::string_view name) {
  _styleName = name;
  TakeStyle();
  Changed();
}

void Text::SetTags(bool tags) {
  _tags = tags;
  Changed();
}

void Text::SetBalance(bool balance) {
  _balance = balance;
  Changed();
}

Text::Colors Text::LetterColors() const {
  const Color own = GetColor().WithAlpha(1);
  const Material* material = GetMaterial();
  if (!material || (material->upper == Color() && material->lower == Color()))
    return {own, _lowerColor};
  return {own * material->upper, _lowerColor.value_or(own) * material->lower};
}

TextStyle Text::Style() const {
  const Colors colors = LetterColors();
  return {.font = _font,
          .size = _size,
          .color = colors.upper,
          .lowerColor = colors.lower,
          .outlineColor = _outlineColor,
          .outline = _outline * _size,
          .shadowColor = _shadow,
          .shadowOffset = _shadowOffset * _size,
          .shadowBlur = _shadowBlur * _size,
          .lineSpacing = _lineSpacing,
          .letterSpacing = _letterSpacing * _size,
          .tags = _tags};
}

std::shared_ptr<const TextLayout> Text::SetInto(const TextBox& box) const {
  FollowLanguage();
  if (_tags) TellMaterials(GetText());
  return Typesetter::Current().Set(GetText(), Style(), box);
}

const TextLayout& Text::GetLayout() const {
  Vector2 size = Box()->Size();
  const Colors colors = LetterColors();
  if (_layout && size == _layoutSize && colors == _layoutColors) return *_layout;
  _layout = SetInto({.width = size.x,
                     .height = size.y,
                     .align = _align,
                     .vertical = _vertical,
                     .overflow = _overflow,
                     .wrap = _wrap,
                     .balance = _balance,
                     .fit = _fit,
                     .smallest = _smallest});
  _layoutSize = size;
  _layoutColors = colors;
  _pictures.clear();
  for (const TextLayout::Picture& picture : _layout->Pictures())
    _pictures.emplace_back(picture.sprite);
  return *_layout;
}

Vector2 Text::PreferredSize(float width) const {
  if (!_wrap) width = 0;
  Measure& measure = _measures[width > 0 ? 1 : 0];
  if (measure.width != width) {
    measure = {width, SetInto({.width = width, .wrap = _wrap, .balance = _balance})->Size()};
  }
  return measure.size;
}

std::string Text::LinkAt(const Vector3& world) const {
  const TextLayout& layout = GetLayout();
  Vector2 point = Object()->ToLocal(world).Flat() - Box()->Area().Low();
  for (const TextLayout::Link& link : layout.Links()) {
    for (const Rect& box : link.boxes) {
      if (link.page == _page && box.Contains(point)) return link.id;
    }
  }
  return "";
}

void Text::Draw(Painter& painter) {
  if (GetColor().a <= 0) return;
  const TextLayout& layout = GetLayout();
  const Affine &place = Object()->World(), &toPixels = painter.ToPixels();
  Rect area = Box()->Area();
  const Rect clip = painter.Clip();

  // Long lists have many rows outside the view.
  Vector2 over = layout.Size() - area.Size();
  painter.NarrowClip(place, area.Grown(std::max({over.x, over.y, 0.f}) + _size));
  bool isSeen = painter.Clip().width > 0 && painter.Clip().height > 0;
  painter.SetClip(clip);
  if (!isSeen) return;

  if (_overflow == TextOverflow::Clip) painter.NarrowClip(place, area);
  Color tint = painter.Tint();
  tint.a *= GetColor().a;
  Typesetter::Current().Draw(layout,
                             {.origin = painter.ToPixels(place.Point(area.Low())),
                              .right = toPixels.Direction(place.x).Flat(),
                              .up = toPixels.Direction(place.y).Flat(),
                              .tint = tint,
                              .clip = painter.Clip(),
                              .visibleCharacters = _visibleCharacters,
                              .page = _page},
                             painter.List());
  for (std::size_t i = 0; i < _pictures.size(); ++i) {
    const TextLayout::Picture& picture = layout.Pictures()[i];
    const Sprite* sprite = _pictures[i].Get().get();
    bool isShown = _visibleCharacters < 0 || picture.character < _visibleCharacters;
    if (!sprite || picture.page != _page || !isShown) continue;
    Rect box = picture.box;
    box.x += area.x, box.y += area.y;
    painter.Draw(*sprite, place, box.Fitted(sprite->size), Color().WithAlpha(GetColor().a));
  }
  painter.SetClip(clip);
}
