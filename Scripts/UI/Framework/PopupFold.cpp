#include "Scripts/UI/Framework/PopupFold.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/ScaleFitter.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(PopupFold)

namespace {

constexpr float HighestUnfolded = 1150;  // with its frame
constexpr float Grace = 40;              // a button may lie a little lower than the free area
constexpr float Overlap = 24;            // that two separate rows may have
constexpr float WidestGap = 44;          // between two rows of a column
constexpr float HighestHeading = 90;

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

void PopupFold::Reshape(const std::function<void()>& change) {
  Unfold();
  change();
  Turn();
}

void PopupFold::Turn() {
  bool isOnItsSide = GameCanvas::Exists() && GameCanvas::Instance()->IsLandscape();
  if (!isOnItsSide) return Unfold();
  if (_isFolded || Get<LayoutGroup>()) return;
  _uprightSize = Get<Rectangle>()->Size();
  _parts.clear();
  CollectParts(*Object());
  std::vector<Row> rows = Rows();
  if (auto columns = Divide(rows)) Fold(*columns);
}

/// Looks inside elements without a picture that fill their holder: they only group others.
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

/// From the top. A heading forms one row with what is below it.
std::vector<PopupFold::Row> PopupFold::Rows() const {
  std::vector<const Part*> parts;
  for (const Part& part : _parts) parts.push_back(&part);
  std::ranges::sort(parts, std::greater(), [](const Part* part) { return part->area.Top(); });
  std::vector<Row> rows;
  for (const Part* part : parts) {
    Row* last = rows.empty() ? nullptr : &rows.back();
    bool isUnderHeading = last && last->parts.size() == 1 && last->parts[0]->element->Get<Text>() &&
                          last->high - last->low <= HighestHeading;
    if (last && (part->area.Top() > last->low + Overlap || isUnderHeading))
      last->low = std::min(last->low, part->area.y);
    else
      last = &rows.emplace_back(Row{part->area.y, part->area.Top(), {}});
    last->parts.push_back(part);
  }
  return rows;
}

float PopupFold::Column::GapAfter(std::size_t row) const {
  if (row + 1 >= rows.size()) return 0;
  return std::clamp(rows[row]->low - rows[row + 1]->high, -Overlap, WidestGap);
}

float PopupFold::Column::Height() const {
  float height = 0;
  for (std::size_t i = 0; i < rows.size(); ++i)
    height += rows[i]->high - rows[i]->low + GapAfter(i);
  return height;
}

bool PopupFold::Columns::AreAlike() const {
  constexpr float LeastPart = 0.36f;
  return std::min(left.Height(), right.Height()) >= LeastPart * Height();
}

std::optional<PopupFold::Columns> PopupFold::Divide(const std::vector<Row>& rows) const {
  auto divide = [&](auto isLeft) {
    Columns columns;
    for (const Row& row : rows) (isLeft(row) ? columns.left : columns.right).rows.push_back(&row);
    return columns;
  };
  if (!_left.empty())
    return divide([&](const Row& row) {
      return std::ranges::find(_left, row.parts.front()->element) != _left.end();
    });
  Ref<ScaleFitter> fitter = Get<ScaleFitter>();
  Insets frame = fitter ? fitter->Margins() : Insets();
  if (_uprightSize.y + frame.top + frame.bottom <= HighestUnfolded) return std::nullopt;
  std::optional<Columns> best;
  auto consider = [&](const Columns& columns) {
    if (columns.AreAlike() && (!best || columns.Height() < best->Height() - 1)) best = columns;
  };
  for (const Row& last : rows) consider(divide([&](const Row& row) { return &row <= &last; }));
  for (const Row& alone : rows) consider(divide([&](const Row& row) { return &row == &alone; }));
  return best;
}

void PopupFold::Fold(const Columns& columns) {
  _isFolded = true;
  float height = columns.Height();
  Get<Rectangle>()->SetSize({2 * _uprightSize.x + _gap, height});
  Place(columns.left, 0, height);
  Place(columns.right, _uprightSize.x + _gap, height);
}

void PopupFold::Place(const Column& column, float left, float height) const {
  float top = (height + column.Height()) / 2;
  for (std::size_t i = 0; i < column.rows.size(); ++i) {
    const Row& row = *column.rows[i];
    for (const Part* part : row.parts) {
      Vector2 size = part->area.Size();
      Vector2 low{left + part->area.x, top + part->area.y - row.high};
      part->element->SetAnchors({}, {});
      part->element->SetSizeDelta(size);
      part->element->SetAnchoredPosition(low + part->element->Pivot() * size);
    }
    top -= row.high - row.low + column.GapAfter(i);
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
