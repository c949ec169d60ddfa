#pragma once

#include <functional>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Core/Singletons.h"

struct UIOrientationChangedEvent;

/// Shows one floating tooltip at a time, beside an element or above the finger. It ends with the
/// next touch or tooltip, when a popup closes, or when its time is over.
class TooltipController : public SceneSingleton<TooltipController> {
  FIELDS(SceneSingleton<TooltipController>)

 public:
  /// The side of the element on which the tooltip lies.
  INNER_ENUM(TooltipLocation, Top, Bottom, Left, Right)
  /// Fills the new tooltip.
  using Init = std::function<void(const Ref<SceneObject>& tooltip)>;

  /// `tailOffset` is the distance between the tooltip and its target, in interface units.
  void ShowTooltipAtTapPosition(const Asset<Template>& tooltip, float tailOffset = 0,
                                const Init& init = {});
  void ShowTooltipAtPlaceholderPosition(TooltipLocation positionOnObject,
                                        const Asset<Template>& tooltip,
                                        const Ref<Rectangle>& anchorPos, const Init& init = {},
                                        float tailOffset = 0, bool adjustToFitOnScreen = true,
                                        float autoCloseAfterSeconds = 0);
  void DestroyExistingTooltips();
  /// Whether the next touch removes the tooltip. Only for the current one, so an `Init` sets it. A
  /// tooltip that stays is made again beside its element when the screen turns.
  void SetDestroyOnTap(bool destroy) { _destroyOnTap = destroy; }
  /// Fits the tooltip into `frame` instead of the screen. Only for the current one, so an `Init`
  /// sets it.
  void SetFrame(const Ref<Rectangle>& frame) { _frame = frame; }

 protected:
  void OnStarted() override;

 private:
  void OnOrientationChanged(const UIOrientationChangedEvent& event);
  void Make(const Asset<Template>& tooltip, const Init& init);
  Task<> PlaceAbove(Ref<SceneObject> tooltip, Vector3 point, float tailOffset);
  Task<> PlaceBeside(Ref<SceneObject> tooltip, TooltipLocation side, Ref<Rectangle> anchor,
                     float tailOffset, bool fitsScreen);

  Ref<SceneObject> _currentTooltip;
  std::function<void()> _showAnew;
  Vector2 _latestPosition;  // of a finger, in pixels
  bool _destroyOnTap = true;
  Ref<Rectangle> _frame;
};
