#pragma once

#include "Engine/Data/Enum.h"
#include "Engine/Interface/Rectangle.h"

/// Marks and runs layouts. A change marks its element; once a frame, the whole tree below each
/// topmost marked element is laid out. Reading a size does it at once if anything is marked.
namespace Layout {

void Mark(const SceneObject& object);
/// At once, for the tree below `object`.
void Rebuild(const SceneObject& object);
void RunMarked();
bool IsAnythingMarked();
void Clear();

}  // namespace Layout

/// What an element asks of the layout that places it.
class LayoutElement : public Component {
  FIELDS(Component, _ignored, _minWidth, _minHeight, _preferredWidth, _preferredHeight,
         _flexibleWidth, _flexibleHeight)

 public:
  void SetIgnored(bool ignored);
  void SetPreferred(Vector2 size);
  void SetMin(Vector2 size);
  void SetFlexible(Vector2 shares);
  void FieldsChanged() override;

 private:
  friend class LayoutPass;
  bool _ignored = false;
  float _minWidth = -1, _minHeight = -1, _preferredWidth = -1,
        _preferredHeight = -1;  // -1: does not say
  float _flexibleWidth = -1, _flexibleHeight = -1;
};

ENUM(LayoutAlign, UpperLeft, Upper, UpperRight, Left, Middle, Right, LowerLeft, Lower, LowerRight)

/// Base of what places the children of its object.
class LayoutGroup : public Component {
  FIELDS(Component, _padding, _align, _spacing)

 public:
  const Insets& Padding() const { return _padding; }
  void SetPadding(const Insets& padding);
  Vector2 Spacing() const { return _spacing; }
  void SetSpacing(Vector2 spacing);
  LayoutAlign Align() const { return _align; }
  void SetAlign(LayoutAlign align);
  void FieldsChanged() override;

 private:
  friend class LayoutPass;
  Insets _padding;
  Vector2 _spacing;
  LayoutAlign _align = LayoutAlign::UpperLeft;
};

/// Children side by side, or one below another.
class LineLayout : public LayoutGroup {
  FIELDS(LayoutGroup, _vertical, _reversed, _controlsWidth, _controlsHeight, _expandsWidth,
         _expandsHeight, _usesScale)

 public:
  void SetVertical(bool vertical);
  void SetReversed(bool reversed);

 private:
  friend class LayoutPass;
  bool _vertical = false, _reversed = false;
  bool _controlsWidth = true,
       _controlsHeight = true;  // sets the children's sizes, or only their places
  bool _expandsWidth = false, _expandsHeight = false;  // gives them what is left over
  bool _usesScale = false;
};

/// Cells of one size in rows and columns.
class GridLayout : public LayoutGroup {
  FIELDS(LayoutGroup, _cell, _columns, _rows, _columnsFirst)

 public:
  void SetCell(Vector2 size);
  void SetColumns(int columns);  ///< 0: as many as fit
  void SetRows(int rows);

 private:
  friend class LayoutPass;
  Vector2 _cell{100, 100};
  int _columns = 0, _rows = 0;
  bool _columnsFirst = false;
};

/// Children one after another, wrapped into as many lines as they need.
class FlowLayout : public LayoutGroup {
  FIELDS(LayoutGroup, _vertical, _growsToFill)

 private:
  friend class LayoutPass;
  bool _vertical = false, _growsToFill = false;
};

/// Gives its element the size that its contents ask for.
class SizeFitter : public Component {
  FIELDS(Component, _width, _height, _maxWidth, _maxHeight)

 public:
  void FieldsChanged() override;

 private:
  friend class LayoutPass;
  bool _width = false, _height = false;
  float _maxWidth = 0, _maxHeight = 0;  // 0: no limit
};

/// Keeps width to height, inside or around the parent, or from one side.
class AspectFitter : public Component {
  INNER_ENUM(Mode, FitInside, Cover, FromWidth, FromHeight)
  FIELDS(Component, _mode, _aspect)

 public:
  void SetAspect(float aspect);
  void FieldsChanged() override;

 private:
  friend class LayoutPass;
  Mode _mode = Mode::FitInside;
  float _aspect = 1;
};
