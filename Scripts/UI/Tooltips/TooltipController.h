#pragma once

#include <functional>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Core/Singletons.h"

struct UIOrientationChangedEvent;

/// Owns the one floating tooltip that may exist: beside an element or above the finger, until the
/// next touch, the next tooltip, a popup's close or its time.
class TooltipController : public SceneSingleton<TooltipController> {
  FIELDS(SceneSingleton<TooltipController>)

 public:
  /// The side of the element on which the tooltip lies.
  INNER_ENUM(TooltipLocation, Top, Bottom, Left, Right)
  /// Fills the new tooltip.
  using Init = std::function<void(const Ref<SceneObject>& tooltip)>;

  /// `tailOffset`: interface units between the tooltip and what it points at.
  void ShowTooltipAtTapPosition(const Asset<Template>& tooltip, float tailOffset = 0,
                                const Init& init = {});
  void ShowTooltipAtPlaceholderPosition(TooltipLocation positionOnObject,
                                        const Asset<Template>& tooltip,
                                        const Ref<Rectangle>& anchorPos, const Init& init = {},
                                        float tailOffset = 0, bool adjustToFitOnScreen = true,
                                        float autoCloseAfterSeconds = 0);
  void DestroyExistingTooltips();
  /// Whether the next touch takes the tooltip away; for the running one only, so an `Init` sets it.
  /// One that stays is made anew beside its element when the screen turns.
  void SetDestroyOnTap(bool destroy) { _destroyOnTap = destroy; }
  /// What it is fitted into in place of the screen; set like the above.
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
