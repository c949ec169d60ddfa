#pragma once

#include <functional>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Core/Singletons.h"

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
  void SetDestroyOnTap(bool destroy) { _destroyOnTap = destroy; }
  /// What it is fitted into in place of the screen; set like the above.
  void SetFrame(const Ref<Rectangle>& frame) { _frame = frame; }

 protected:
  void OnStarted() override;

 private:
  void Make(const Asset<Template>& tooltip, const Init& init);
  Task<> PlaceAbove(Ref<SceneObject> tooltip, Vector3 point, float tailOffset);
  Task<> PlaceBeside(Ref<SceneObject> tooltip, TooltipLocation side, Ref<Rectangle> anchor,
                     float tailOffset, bool fitsScreen);

  Ref<SceneObject> _currentTooltip;
  Vector2 _latestPosition;  // of a finger, in pixels
  bool _destroyOnTap = true;
  Ref<Rectangle> _frame;
};
