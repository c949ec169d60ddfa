#include "Scripts/Map/Hud/MapHudAdjuster.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Tasks/Waits.h"

REGISTER(MapHudAdjuster)

namespace {

/// The size that a group needs for its visible children.
Vector2 NeededSize(const Rectangle& group) {
  Ref<LayoutGroup> layout = group.Get<LayoutGroup>();
  float spacing = layout ? layout->Spacing().x : 0;
  Vector2 needed{-spacing, 0};
  for (const Ref<SceneObject>& child : group.Object()->Children()) {
    Ref<Rectangle> rectangle = child->Get<Rectangle>();
    if (!child->IsOn() || !rectangle) continue;
    needed.x += rectangle->Width() + spacing;
    needed.y = std::max(needed.y, rectangle->Height());
  }
  return {std::max(0.f, needed.x), needed.y};
}

}  // namespace

void MapHudAdjuster::OnActivated() {
  PerformAdjustment();
  StartRoutine(&MapHudAdjuster::RegisterWhenAllAreThere);
}

Task<> MapHudAdjuster::RegisterWhenAllAreThere() {
  co_await EndOfFrame();
  Register();
}

void MapHudAdjuster::Register() {
  for (const Ref<Rectangle>& group : {_topLeftGroup, _topRightGroup}) {
    for (const Ref<SceneObject>& child : group->Object()->Children()) {
      Ref<ActiveStateChangeNotifier> notifier = child->GetOrAdd<ActiveStateChangeNotifier>();
      int number = notifier->OnChange.Add(Bind([this](auto) { PerformAdjustment(); }));
      _watched.emplace_back(notifier, number);
    }
  }
}

void MapHudAdjuster::Unregister() {
  for (const auto& [notifier, number] : std::exchange(_watched, {})) {
    if (notifier) notifier->OnChange.Remove(number);
  }
}

void MapHudAdjuster::OnRectChanged() {
  if (IsActive()) PerformAdjustment();
}

void MapHudAdjuster::PerformAdjustment() {
  Vector2 left = NeededSize(*_topLeftGroup), whole = Get<Rectangle>()->Size();
  float right = whole.x - left.x;
  if (!_fixedTopRightWidthOnPortrait.empty() && whole.x < whole.y) {
    right = 0;
    for (const Ref<Rectangle>& part : _fixedTopRightWidthOnPortrait) right += part->Width();
  }
  float height = std::max(left.y, NeededSize(*_topRightGroup).y);
  _topLeftGroup->SetSize({left.x, height});
  _topRightGroup->SetSize({right, height});
  Insets margins = _noticiesGroup->Margins();
  margins.top = height;
  _noticiesGroup->SetMargins(margins);
}
