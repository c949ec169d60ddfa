#pragma once

#include "Engine/Data/Enum.h"
#include "Engine/Interface/Rectangle.h"

/// Marks and runs layouts. A change marks its element. Once a frame, the whole tree below each
/// topmost marked element is laid out. Reading a size does this at once if anything is marked.
namespace Layout {

void Mark(const SceneObject& object);
/// Called when the element wants another size. Marks it if a layout or fitter uses that size.
void MarkWish(const SceneObject& object);
/// Lays out `object` and all below it at once, marked or not.
void Rebuild(const SceneObject& object);
/// Called by the frame loop: canvases follow their cameras, then all that is marked is laid out.
void RunMarked();
bool IsAnythingMarked();
/// Lays out all that is marked, unless a layout is running. Called before sizes and places are
/// read.
void Finish();

}  // namespace Layout

/// Base of all components that say something about layout; marks its object when it changes.
class LayoutPart : public Component {
  FIELDS(Component)

 public:
  void FieldsChanged() override { Changed(); }

 protected:
  void OnCreated() override { Object()->GetOrAdd<Rectangle>(); }
  void OnActivated() override { Changed(); }
  void OnDeactivated() override { Changed(); }
  void Changed();
  template <class T>
  void Change(T& field, const T& value) {
    if (field == value) return;
    field = value;
    Changed();
  }
};

/// What an element asks of the layout that places it.
class LayoutElement : public LayoutPart {
  FIELDS(LayoutPart, _ignored, _minWidth, _minHeight, _preferredWidth, _preferredHeight,
         _flexibleWidth, _flexibleHeight)

 public:
  /// An ignored element is placed by its anchors.
  void SetIgnored(bool ignored) { Change(_ignored, ignored); }
  // -1: not set.
  void SetMin(Vector2 size);
  void SetPreferred(Vector2 size);

 private:
  friend class LayoutPass;
  bool _ignored = false;
  float _minWidth = -1, _minHeight = -1, _preferredWidth = -1, _preferredHeight = -1;
  float _flexibleWidth = -1, _flexibleHeight = -1;
};

ENUM(LayoutAlign, UpperLeft, Upper, UpperRight, Left, Middle, Right, LowerLeft, Lower, LowerRight)

/// Base of layouts that place the children of their object, except those that are switched off.
class LayoutGroup : public LayoutPart {
  FIELDS(LayoutPart, _padding, _align, _spacing)

 public:
  Vector2 Spacing() const { return _spacing; }
  void SetSpacing(Vector2 spacing) { Change(_spacing, spacing); }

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
  void SetVertical(bool vertical) { Change(_vertical, vertical); }

 private:
  friend class LayoutPass;
  bool _vertical = false, _reversed = false;
  // Whether the layout sets the children's sizes, or only their places.
  bool _controlsWidth = true, _controlsHeight = true;
  // Gives all children a share of what is left over.
  bool _expandsWidth = false, _expandsHeight = false;
  bool _usesScale = false;  // counts children as large as their scale makes them
};

/// Cells of one size in rows and columns.
class GridLayout : public LayoutGroup {
  FIELDS(LayoutGroup, _cell, _columns, _rows, _columnsFirst)

 public:
  int Columns() const { return _columns; }

 private:
  friend class LayoutPass;
  Vector2 _cell{100, 100};
  int _columns = 0, _rows = 0;
  bool _columnsFirst = false;  // fills a column before the next one
};

/// Children one after another, wrapped into as many lines as they need.
class FlowLayout : public LayoutGroup {
  FIELDS(LayoutGroup, _vertical, _growsToFill, _perLine, _controlsWidth, _controlsHeight)

 public:
  void SetPerLine(int children) { Change(_perLine, children); }

 private:
  friend class LayoutPass;
  bool _vertical = false, _growsToFill = false;
  int _perLine = 0;                                    // at most; 0: as many as fit
  bool _controlsWidth = true, _controlsHeight = true;  // false: the children keep their own sizes
};

/// Gives its element the size that its contents ask for.
class SizeFitter : public LayoutPart {
  FIELDS(LayoutPart, _width, _height, _maxWidth, _maxHeight)

 private:
  friend class LayoutPass;
  bool _width = false, _height = false;
  float _maxWidth = 0, _maxHeight = 0;  // 0: no limit
};

/// Keeps the ratio of width to height: inside the parent, covering it, or with one side given.
class AspectFitter : public LayoutPart {
 public:
  INNER_ENUM(Mode, FitInside, Cover, FromWidth, FromHeight)
  FIELDS(LayoutPart, _mode, _aspect)

 public:
  void SetMode(Mode mode) { Change(_mode, mode); }

 private:
  friend class LayoutPass;
  Mode _mode = Mode::FitInside;
  float _aspect = 1;  // width / height
};
