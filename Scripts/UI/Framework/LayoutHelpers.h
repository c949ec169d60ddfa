#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Layout.h"
#include "Scripts/App/Core/Events.h"

struct ChangeCharacterSceneObjectParentEvent;
struct UIOrientationChangedEvent;

// Small components that arrange interface elements where layouts cannot. Without their rectangles
// they do nothing.

/// Copies an element's size to others.
class RectTransMatchSize : public Component {
  FIELDS(Component, _rectTransform, _targetTransforms)

 public:
  void MatchSize();

 protected:
  void OnStarted() override { MatchSize(); }
  void OnRectChanged() override { MatchSize(); }

 private:
  Ref<Rectangle> _rectTransform;
  std::vector<Ref<Rectangle>> _targetTransforms;
};

/// Copies parts of an element's place and size to others.
class RectTransMatchTransProps : public Component {
  FIELDS(Component, _rectTransform, _targetTransforms, _positionX, _positionY, _positionOffset,
         _width, _height)

 public:
  void MatchProperties();
  void Refresh() { MatchProperties(); }

 protected:
  void OnStarted() override { MatchProperties(); }
  void OnRectChanged() override { MatchProperties(); }

 private:
  Ref<Rectangle> _rectTransform;
  std::vector<Ref<Rectangle>> _targetTransforms;
  bool _positionX = false, _positionY = false;
  Vector2 _positionOffset;  // added each time, even to what is not copied
  bool _width = false, _height = false;
};

/// Moves an element by its own size.
class RectTransOffsetBySide : public Component {
 public:
  INNER_ENUM(OffsetDirection, Left, Up, Right, Down)
  FIELDS(Component, _offsetDirection, _offset, _proportionalOffset, _useLongestSide, _rectTransform)

 public:
  void Offset();

 protected:
  void OnStarted() override { Offset(); }
  void OnRectChanged() override { Offset(); }

 private:
  OffsetDirection _offsetDirection = OffsetDirection::Left;
  Vector2 _offset;
  float _proportionalOffset = 1;
  bool _useLongestSide = false;
  Ref<Rectangle> _rectTransform;
};

/// Keeps an element, whose parent fills the screen, within the safe area.
class RectTransSafeArea : public Component {
  FIELDS(Component, _rectTrans)

 protected:
  void OnCreated() override;

 private:
  void OnOrientationChanged(const UIOrientationChangedEvent& event);

  Ref<Rectangle> _rectTrans;
};

/// A row's change of size by an animation begins (true) or ends (false).
struct ForceRebuildRectTransEvent : GameEvent {
  bool Force = false;
};

/// Lays out an element every frame while rows are animated.
class RectTransUpdater : public Component {
  FIELDS(Component, _rectTransform)

 protected:
  void OnStarted() override;
  void LateTick() override;

 private:
  void OnForceRebuildRectTransEvent(const ForceRebuildRectTransEvent& event);

  Ref<Rectangle> _rectTransform;
  int _forceCount = 0;
};

/// Places one element by the height of another.
class CopyHeightToPositionOffset : public Component {
  FIELDS(Component, _copyFrom, _copyTo, _extraOffset, _multiplier)

 protected:
  void OnRectChanged() override;

 private:
  Ref<Rectangle> _copyFrom, _copyTo;
  float _extraOffset = 0, _multiplier = 0;
};

/// A flow whose scale and lines depend on the number of active children. Entry 0 of its settings is
/// for none, 1 for one, the last for all larger numbers.
class ExtendedFlexLayout : public FlowLayout {
 public:
  INNER_ENUM(Constraint, Flexible, MaxColumnCount, MaxRowCount)
  struct Settings {
    float scale = 1;
    Constraint CompactConstraint = Constraint::Flexible;
    int CompactConstraintCount = 1;
    RECORD(scale, CompactConstraint, CompactConstraintCount)
  };
  FIELDS(FlowLayout, _settingsMap)

 public:
  virtual void UpdateItemsSettings();

 protected:
  void OnStarted() override { UpdateItemsSettings(); }
  void LateTick() override { UpdateItemsSettings(); }

 private:
  std::vector<Settings> _settingsMap;
};

/// In each row of a list, shows one child only while the row is on the screen.
class ScrollViewShowOnlyOnScreenObjects : public Component {
  FIELDS(Component, _content, _childToDisable, _scrollRect)

 protected:
  void OnCreated() override;

 private:
  void OnScroll();

  Ref<SceneObject> _content;
  int _childToDisable = 0;
  Ref<ScrollView> _scrollRect;
};

/// Becomes a character's parent when a scripted sequence names it, and later returns the character
/// to where the template is.
class ChangeParentListener : public Component {
  FIELDS(Component, _parentName, _templateTop)

 protected:
  void OnActivated() override;

 private:
  void OnChangeParentEvent(const ChangeCharacterSceneObjectParentEvent& event);

  std::string _parentName;
  Ref<SceneObject> _templateTop;
};

/// Puts a canvas into another sorting layer when it is created.
class DropdownWorkAround : public Component {
  FIELDS(Component, _canvas, _layerName)

 protected:
  void OnCreated() override;

 private:
  Ref<Canvas> _canvas;
  std::string _layerName = "Scrim";
};

/// Takes touches without being seen.
class InvisibleRect : public TouchArea {
  FIELDS(TouchArea)
};

class ClearRotationOnDisable : public Component {
  FIELDS(Component)

 protected:
  void OnDeactivated() override { Object()->SetRotation({}); }
};

namespace RectTransformHelpers {

/// Whether the lower left or the upper right corner is on the screen.
bool IsInScreenBounds(const Rectangle& rectangle);
/// 1 if the child reaches above the container, -1 if below it, otherwise 0.
int IsChildWithinVerticalViewport(const Rectangle& container, const Rectangle& child);

}  // namespace RectTransformHelpers
