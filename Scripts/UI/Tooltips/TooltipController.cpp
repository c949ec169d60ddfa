#include "Scripts/UI/Tooltips/TooltipController.h"

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Timers.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Tooltips/IStubbedTooltip.h"

REGISTER(TooltipController)

void TooltipController::OnStarted() {
  Input::FingerLanded().Add(Bind([this](const Finger& finger) {
    _latestPosition = finger.point;
    if (_destroyOnTap) DestroyExistingTooltips();
  }));
  Events::AddListener(this, &TooltipController::OnOrientationChanged);
}

/// The tooltip's element has moved.
void TooltipController::OnOrientationChanged(const UIOrientationChangedEvent&) {
  if (_destroyOnTap) return DestroyExistingTooltips();
  if (auto showAnew = _showAnew; showAnew && _currentTooltip) showAnew();
}

void TooltipController::DestroyExistingTooltips() {
  _destroyOnTap = true;
  _frame = nullptr;
  _showAnew = nullptr;
  if (auto tooltip = std::exchange(_currentTooltip, nullptr)) tooltip->Destroy();
}

void TooltipController::Make(const Asset<Template>& tooltip, const Init& init) {
  DestroyExistingTooltips();
  _currentTooltip = Templates::Make(tooltip, Object());
  if (init) init(_currentTooltip);
}

void TooltipController::ShowTooltipAtTapPosition(const Asset<Template>& tooltip, float tailOffset,
                                                 const Init& init) {
  Make(tooltip, init);
  Vector3 point = Object()->ToWorld(Elements::FromScreen(*Object(), _latestPosition));
  StartRoutine(&TooltipController::PlaceAbove, _currentTooltip, point, tailOffset);
}

void TooltipController::ShowTooltipAtPlaceholderPosition(TooltipLocation positionOnObject,
                                                         const Asset<Template>& tooltip,
                                                         const Ref<Rectangle>& anchorPos,
                                                         const Init& init, float tailOffset,
                                                         bool adjustToFitOnScreen,
                                                         float autoCloseAfterSeconds) {
  Make(tooltip, init);
  StartRoutine(&TooltipController::PlaceBeside, _currentTooltip, positionOnObject, anchorPos,
               tailOffset, adjustToFitOnScreen);
  if (!_destroyOnTap) {
    _showAnew = [=, this] {
      if (!anchorPos) return DestroyExistingTooltips();
      ShowTooltipAtPlaceholderPosition(positionOnObject, tooltip, anchorPos, init, tailOffset,
                                       adjustToFitOnScreen, autoCloseAfterSeconds);
    };
  }
  if (autoCloseAfterSeconds <= 0) return;
  Timers::AfterReal(autoCloseAfterSeconds, Bind([this, shown = _currentTooltip] {
                      if (shown && shown == _currentTooltip) DestroyExistingTooltips();
                    }));
}

// Placing.

namespace {

/// An element's bounds in the coordinates of `parent`.
Rect Within(const SceneObject& parent, const Rectangle& element) {
  auto corners = element.WorldCorners();
  Vector2 lower = parent.ToLocal(corners[0]).Flat(), upper = parent.ToLocal(corners[2]).Flat();
  return {lower.x, lower.y, upper.x - lower.x, upper.y - lower.y};
}

/// The screen's bounds in an element's coordinates.
Rect ScreenWithin(const SceneObject& element) {
  Vector2 screen = Device::ScreenSize();
  Vector2 lower = Elements::FromScreen(element, {}), upper = Elements::FromScreen(element, screen);
  return {lower.x, lower.y, upper.x - lower.x, upper.y - lower.y};
}

/// How far a range has to move to lie within another one. If it is too large, its lower end counts.
float WayInto(float from, float to, float lowest, float highest) {
  if (from < lowest) return lowest - from;
  return to > highest ? highest - to : 0;
}

/// Ignores the tooltip's pivot and its entrance animation.
void PutMiddle(SceneObject& tooltip, const Rectangle& rectangle, Vector2 middle) {
  tooltip.SetLocalPosition(middle - rectangle.Area().Center());
}

}  // namespace

Task<> TooltipController::PlaceAbove(Ref<SceneObject> tooltip, Vector3 point, float tailOffset) {
  co_await EndOfFrame();
  if (!tooltip) co_return;
  Ref<Rectangle> rectangle = tooltip->Get<Rectangle>();
  Vector2 way{0, rectangle->Height() / 2 + tailOffset};
  PutMiddle(*tooltip, *rectangle, Object()->ToLocal(point).Flat() + way);
}

Task<> TooltipController::PlaceBeside(Ref<SceneObject> tooltip, TooltipLocation side,
                                      Ref<Rectangle> anchor, float tailOffset, bool fitsScreen) {
  co_await EndOfFrame();
  if (!tooltip || !anchor) co_return;
  Ref<Rectangle> rectangle = tooltip->Get<Rectangle>();
  Rect beside = Within(*Object(), *anchor);
  static constexpr Vector2 sides[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
  Vector2 way = sides[static_cast<int>(side)], size = rectangle->Size();
  Vector2 middle = beside.Center();
  middle.x += way.x * ((size.x + beside.width) / 2 + tailOffset);
  middle.y += way.y * ((size.y + beside.height) / 2 + tailOffset);

  if (fitsScreen) {
    Rect frame = _frame ? Within(*Object(), *_frame) : ScreenWithin(*Object());
    Vector2 moved{WayInto(middle.x - size.x / 2, middle.x + size.x / 2, frame.x, frame.Right()),
                  WayInto(middle.y - size.y / 2, middle.y + size.y / 2, frame.y, frame.Top())};
    middle = middle + moved;
    auto* stubbed = tooltip->As<IStubbedTooltip>();
    Ref<Image> stub = stubbed ? stubbed->Stub() : nullptr;
    if (stub) stub->Object()->SetLocalPosition(stub->Object()->LocalPosition() - Vector3(moved));
    bool coversAnchor = moved.x * way.x + moved.y * way.y < 0;
    if (stub && coversAnchor) stub->SetEnabled(false);  // the tail would lie on the tooltip
  }
  PutMiddle(*tooltip, *rectangle, middle);
}
