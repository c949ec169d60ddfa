#include "Scripts/UI/Framework/PopupFold.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/ScaleFitter.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(PopupFold)

namespace {

constexpr float Grace = 40;  // a button may lie a little lower than the free area
/// A popup that is hardly higher than the screen stays as it is; so does one of which a fold would
/// only take a button.
constexpr float HighestUnfolded = 1300, LeastOfAColumn = 0.36f;

Rect AreaIn(const SceneObject& holder, const Rectangle& element) {
  Rect area = element.Area();
  Vector2 low =
      area.Low() + element.Object()->LocalPosition().Flat() - holder.Get<Rectangle>()->Area().Low();
  return {low.x, low.y, area.width, area.height};
}

}  // namespace

void PopupFold::OnCreated() {
  Events::AddListener(this, &PopupFold::OnOrientationChanged);
  Turn();
}

void PopupFold::Turn() {
  bool isOnItsSide = GameCanvas::Exists() && GameCanvas::Instance()->IsLandscape();
  if (!isOnItsSide) return Unfold();
  if (_isFolded || Get<LayoutGroup>()) return;
  _uprightSize = Get<Rectangle>()->Size();
  _parts.clear();
  CollectParts(*Object());
  if (float fold = _at > 0 ? _uprightSize.y - _at : BestFold()) Fold(fold);
}

/// An element without a picture that fills its holder only keeps others together.
void PopupFold::CollectParts(const SceneObject& holder) {
  for (const Ref<SceneObject>& child : holder.Children()) {
    Ref<Rectangle> element = child->Get<Rectangle>();
    if (!element) continue;
    Rect area = AreaIn(holder, *element);
    bool isPoint = area.width <= 0 || area.height <= 0;
    bool reachesOut = area.y < -Grace || area.Top() > _uprightSize.y + Grace;
    if (isPoint || reachesOut) continue;
    bool fills = area.width == _uprightSize.x && area.height == _uprightSize.y;
    if (fills && !child->Get<Graphic>())
      CollectParts(*child);
    else
      _parts.push_back({element, area, element->AnchorMin(), element->AnchorMax(),
                        element->AnchoredPosition(), element->SizeDelta()});
  }
}

/// 0 for none. It goes through no element.
float PopupFold::BestFold() const {
  Ref<ScaleFitter> fitter = Get<ScaleFitter>();
  Insets frame = fitter ? fitter->Margins() : Insets();
  if (_uprightSize.y + frame.top + frame.bottom <= HighestUnfolded) return 0;
  float best = 0, leastHeight = _uprightSize.y;
  for (const Part& part : _parts) {
    float fold = part.area.y;
    bool isFree = std::ranges::none_of(_parts, [&](const Part& other) {
      return other.area.y < fold - Grace / 2 && other.area.Top() > fold + Grace / 2;
    });
    float upper = ColumnOf(fold, false).Height(), lower = ColumnOf(fold, true).Height();
    bool isEven = std::min(upper, lower) >= LeastOfAColumn * std::max(upper, lower);
    if (isFree && isEven && std::max(upper, lower) < leastHeight)
      best = fold, leastHeight = std::max(upper, lower);
  }
  return best;
}

PopupFold::Column PopupFold::ColumnOf(float fold, bool isLower) const {
  Column column;
  for (const Part& part : _parts) {
    if ((part.area.Center().y < fold) != isLower) continue;
    column.low = std::min(column.low, part.area.y);
    column.high = std::max(column.high, part.area.Top());
  }
  return column;
}

void PopupFold::Fold(float fold) {
  _isFolded = true;
  Column upper = ColumnOf(fold, false), lower = ColumnOf(fold, true);
  float height = std::max(upper.Height(), lower.Height());
  Get<Rectangle>()->SetSize({2 * _uprightSize.x + _gap, height});
  for (const Part& part : _parts) {
    bool isLower = part.area.Center().y < fold;
    const Column& column = isLower ? lower : upper;
    Vector2 low{part.area.x + (isLower ? _uprightSize.x + _gap : 0),
                part.area.y - column.low + (height - column.Height()) / 2};
    part.element->SetAnchors({}, {});
    part.element->SetSizeDelta(part.area.Size());
    part.element->SetAnchoredPosition(low + part.element->Pivot() * part.area.Size());
  }
}

void PopupFold::Unfold() {
  if (!std::exchange(_isFolded, false)) return;
  Get<Rectangle>()->SetSize(_uprightSize);
  for (const Part& part : _parts) {
    if (!part.element) continue;
    part.element->SetAnchors(part.anchorMin, part.anchorMax);
    part.element->SetSizeDelta(part.sizeDelta);
    part.element->SetAnchoredPosition(part.position);
  }
}
