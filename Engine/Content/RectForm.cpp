/*
 * Turns the words by which data places a rectangle into the fields of anchors, pivot, position and
 * size. Merge lays new words over inherited ones, after Yield has removed those that would
 * contradict them. ToFields then treats the two axes alike: without a size the element stretches
 * with its parent, otherwise it hangs on one point.
 */
#include "Engine/Content/RectForm.h"

#include <algorithm>
#include <array>
#include <optional>

#include "Engine/Math/Vector.h"

namespace RectForm {
namespace {

/// The words for one axis.
struct Axis {
  std::string_view low, high, size, shift;
};
// ToFields relies on this order: index 0 goes with x, index 1 with y.
constexpr Axis Axes[] = {{"left", "right", "width", "x"}, {"bottom", "top", "height", "y"}};

/// Points by name, 0 to 1 from the lower left: "top-right", "bottom", "center".
std::optional<Vector2> PointNamed(std::string_view name) {
  if (name == "center") return Vector2{0.5f, 0.5f};
  // An axis that no word names stays in the middle: "top" gives (0.5, 1). The words may come in
  // either order, but "center" is only known alone.
  Vector2 point{0.5f, 0.5f};
  while (!name.empty()) {
    std::string_view word = name.substr(0, name.find('-'));
    if (word == "left")
      point.x = 0;
    else if (word == "right")
      point.x = 1;
    else if (word == "bottom")
      point.y = 0;
    else if (word == "top")
      point.y = 1;
    else
      return std::nullopt;
    // The last word has no dash after it, so the step is limited to what is left.
    name.remove_prefix(std::min(name.size(), word.size() + 1));
  }
  return point;
}

std::optional<Vector2> ToPoint(const Value& value) {
  if (value.IsList()) return Vector2{value[0].ToFloat(0.5f), value[1].ToFloat(0.5f)};
  if (value.IsText()) return PointNamed(value.ToText());
  return std::nullopt;
}

/// Removes from an inherited `rect` what conflicts with the new words for an axis.
void Yield(ValueMap& rect, const ValueMap& own, const Axis& axis, bool hasAnchor) {
  bool low = own.Find(axis.low), high = own.Find(axis.high), shift = own.Find(axis.shift);
  if (low && high) {
    rect.Remove(axis.size);
    rect.Remove(axis.shift);
  }
  if (!own.Find(axis.size) && !rect.Find(axis.size)) return;  // stretched: no word excludes another
  // A size ends the stretching, so both edges go: left 10 and right 10 with a new width 200 leave
  // just the width. Likewise left 10 and width 100 with a new right 20 become right 20 and width
  // 100. Removing a word that is also new does no harm, as Merge writes it afterwards.
  bool wasStretched = rect.Find(axis.low) && rect.Find(axis.high);
  if (high || shift || hasAnchor || wasStretched) rect.Remove(axis.low);
  if (low || shift || hasAnchor || wasStretched) rect.Remove(axis.high);
  if (low || high || hasAnchor) rect.Remove(axis.shift);
}

}  // namespace

std::string Merge(Value& rect, const Value& own) {
  if (own.IsText()) {
    if (own.ToText() != "fill") return Merge(rect, ValueMap{{"anchor", own}});
    // With no words left, ToFields stretches both axes to the parent's edges.
    rect = ValueMap();
    return {};
  }
  if (!own.IsMap()) return "rect: expected named members, \"fill\" or the name of an anchor";
  std::string problem;
  const ValueMap& words = own.Entries();
  ValueMap& into = rect.Entries();
  // Both axes yield before a new word is written, or new words would pass for inherited ones.
  for (const Axis& axis : Axes) Yield(into, words, axis, words.Find("anchor"));
  for (const auto& [word, value] : words) {
    bool isPoint = word == "anchor" || word == "pivot";
    bool isKnown =
        isPoint || std::ranges::any_of(Axes, [&](const Axis& axis) {
          return word == axis.low || word == axis.high || word == axis.size || word == axis.shift;
        });
    // A bad word is skipped and the others still count; of several problems the last is returned.
    if (!isKnown)
      problem = "rect: there is no " + word;
    else if (isPoint ? !ToPoint(value) : !value.IsNumber())
      problem = "rect: cannot read " + word;
    else
      into[word] = value;
  }
  return problem;
}

ValueMap ToFields(const Value& rect) {
  Vector2 anchor = ToPoint(rect["anchor"]).value_or(Vector2{0.5f, 0.5f});
  Vector2 pivot = ToPoint(rect["pivot"]).value_or(Vector2{0.5f, 0.5f});
  std::array<Value::List, 4> lists;
  auto& [anchorMin, anchorMax, position, sizeDelta] = lists;
  for (int i = 0; i < 2; ++i) {
    const Axis& axis = Axes[i];
    const Value &low = rect[axis.low], &high = rect[axis.high], &size = rect[axis.size];
    float at = i ? anchor.y : anchor.x, own = i ? pivot.y : pivot.x;
    if (size.IsNone()) {
      float start = low.ToFloat(), end = high.ToFloat(), shift = rect[axis.shift].ToFloat();
      anchorMin.push_back(0);
      anchorMax.push_back(1);
      // With left 10, right 30 and pivot 0.5, the position is 5 - 15 = -10 and the size delta -40:
      // in a parent 400 wide the element is 360 wide, its middle 10 left of the parent's.
      position.push_back(start * (1 - own) - end * own + shift);
      sizeDelta.push_back(-start - end);
      continue;
    }
    // The element's own point at `at` lies on the parent's, moved by `shift`.
    float shift = rect[axis.shift].ToFloat();
    // An edge replaces the anchor on its axis, and the low edge goes before the high one.
    if (!low.IsNone())
      at = 0, shift = low.ToFloat();
    else if (!high.IsNone())
      at = 1, shift = -high.ToFloat();
    anchorMin.push_back(at);
    anchorMax.push_back(at);
    // With right 20, width 100 and pivot 0.5, this is -20 + (0.5 - 1) * 100 = -70, which puts the
    // right edge 20 inside the parent's.
    position.push_back(shift + (own - at) * size.ToFloat());
    sizeDelta.push_back(size);
  }
  return {{"_anchorMin", anchorMin},
          {"_anchorMax", anchorMax},
          {"_pivot", Value::MakeList({pivot.x, pivot.y})},
          {"_position", position},
          {"_sizeDelta", sizeDelta}};
}

}  // namespace RectForm
