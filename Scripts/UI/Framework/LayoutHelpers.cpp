#include "Scripts/UI/Framework/LayoutHelpers.h"

#include <algorithm>
#include <cmath>

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(RectTransMatchSize)
REGISTER(RectTransMatchTransProps)
REGISTER(RectTransOffsetBySide)
REGISTER(RectTransSafeArea)
REGISTER(RectTransUpdater)
REGISTER(CopyHeightToPositionOffset)
REGISTER(ExtendedFlexLayout)
REGISTER(ScrollViewShowOnlyOnScreenObjects)
REGISTER(ChangeParentListener)
REGISTER(DropdownWorkAround)
REGISTER(InvisibleRect)
REGISTER(ClearRotationOnDisable)

void RectTransMatchSize::MatchSize() {
  if (!_rectTransform) return;
  for (const Ref<Rectangle>& target : _targetTransforms) target->SetSize(_rectTransform->Size());
}

void RectTransMatchTransProps::MatchProperties() {
  if (!_rectTransform) return;
  Vector2 place = _rectTransform->AnchoredPosition(), size = _rectTransform->Size();
  for (const Ref<Rectangle>& target : _targetTransforms) {
    Vector2 own = target->AnchoredPosition();
    target->SetAnchoredPosition(
        Vector2(_positionX ? place.x : own.x, _positionY ? place.y : own.y) + _positionOffset);
    if (_width) target->SetWidth(size.x);
    if (_height) target->SetHeight(size.y);
  }
}

void RectTransOffsetBySide::Offset() {
  static constexpr Vector2 Ways[] = {{-1, 0}, {0, 1}, {1, 0}, {0, -1}};  // by OffsetDirection
  if (!_rectTransform) return;
  Vector2 size = _rectTransform->Size();
  if (_useLongestSide) size.x = size.y = std::max(size.x, size.y);
  Vector2 way = Ways[static_cast<std::size_t>(_offsetDirection)];
  _rectTransform->SetAnchoredPosition(_offset + way * size * _proportionalOffset);
}

void RectTransSafeArea::OnCreated() {
  Events::AddListener(this, &RectTransSafeArea::OnOrientationChanged);
  OnOrientationChanged({});
}

void RectTransSafeArea::OnOrientationChanged(const UIOrientationChangedEvent&) {
  if (_rectTrans) GameCanvas::ApplySafeArea(_rectTrans);
}

void RectTransUpdater::OnStarted() {
  Events::AddListener(this, &RectTransUpdater::OnForceRebuildRectTransEvent);
}

void RectTransUpdater::OnForceRebuildRectTransEvent(const ForceRebuildRectTransEvent& event) {
  // An updater that was made during an animation only gets its end.
  _forceCount = std::max(_forceCount + (event.Force ? 1 : -1), 0);
}

void RectTransUpdater::LateTick() {
  if (_forceCount > 0 && _rectTransform) Layout::Mark(*_rectTransform->Object());
}

void CopyHeightToPositionOffset::OnRectChanged() {
  if (!_copyFrom || !_copyTo) return;
  float y = _multiplier * (_copyFrom->Height() + _extraOffset);
  Vector3 place = _copyTo->Object()->LocalPosition();
  if (std::abs(place.y - y) > 1e-6f * std::max(std::abs(place.y), std::abs(y)))
    _copyTo->Object()->SetLocalPosition({place.x, y, place.z});
}

void ExtendedFlexLayout::UpdateItemsSettings() {
  if (_settingsMap.empty()) return;
  std::vector<Ref<SceneObject>> active = Object()->Children();
  std::erase_if(active, [](const Ref<SceneObject>& child) { return !child->IsOn(); });
  const Settings& settings = _settingsMap[std::min(active.size(), _settingsMap.size() - 1)];
  Vector3 scale = Vector3(1, 1, 1) * settings.scale;
  for (const Ref<SceneObject>& child : active) {
    if (child->LocalScale() != scale) child->SetLocalScale(scale);
  }
  int count = std::max(settings.CompactConstraintCount, 1), children = std::ssize(active);
  switch (settings.CompactConstraint) {
    case Constraint::Flexible:
      return SetPerLine(0);
    case Constraint::MaxColumnCount:
      return SetPerLine(count);
    case Constraint::MaxRowCount:
      return SetPerLine((children + count - 1) / count);
  }
}

void ScrollViewShowOnlyOnScreenObjects::OnCreated() {
  _scrollRect->Moved().Add(Bind([this](Vector2) { OnScroll(); }));
}

void ScrollViewShowOnlyOnScreenObjects::OnScroll() {
  for (const Ref<SceneObject>& row : _content->Children()) {
    if (_childToDisable >= row->ChildCount()) continue;
    Ref<Rectangle> rectangle = row->Get<Rectangle>();
    row->Child(_childToDisable)->SetActive(RectTransformHelpers::IsInScreenBounds(*rectangle));
  }
}

void ChangeParentListener::OnActivated() {
  Events::AddListenerWhileActive(this, &ChangeParentListener::OnChangeParentEvent);
}

void ChangeParentListener::OnChangeParentEvent(const ChangeCharacterSceneObjectParentEvent& event) {
  if (event.ParentName != _parentName || !event.CharacterTransform) return;
  event.CharacterTransform->SetParent(event.MoveToNewParent ? Object() : _templateTop->Parent());
}

void DropdownWorkAround::OnCreated() {
  if (_canvas) _canvas->SetSortingLayer(Layers::Sorting(_layerName));
}

bool RectTransformHelpers::IsInScreenBounds(const Rectangle& rectangle) {
  Ref<Camera> camera = GameCanvas::Instance()->Canvas()->GetCamera();
  Vector2 size = Device::ScreenSize();
  auto corners = rectangle.WorldCorners();
  return std::ranges::any_of(std::array{corners[0], corners[2]}, [&](const Vector3& corner) {
    return Rect{0, 0, size.x, size.y}.Contains(camera->WorldToScreen(corner));
  });
}

int RectTransformHelpers::IsChildWithinVerticalViewport(const Rectangle& container,
                                                        const Rectangle& child) {
  auto own = child.WorldCorners(), around = container.WorldCorners();
  if (own[2].y > around[2].y) return 1;
  return own[0].y < around[0].y ? -1 : 0;
}
