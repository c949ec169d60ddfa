#pragma once

#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Layout.h"

/// Lays out trees of elements: first all widths from the top down, then all heights, because a
/// text's height depends on its width, then the places.
class LayoutPass {
 public:
  void LayOut(SceneObject& top);
  /// Calls `OnRectChanged` of all elements whose size has changed.
  void TellChanges();

 private:
  /// The size that an element wants along one axis.
  struct Wish {
    float min = 0, preferred = 0, flexible = 0;
  };
  struct Node {
    SceneObject* object = nullptr;
    Rectangle* rectangle = nullptr;
    Canvas* canvas = nullptr;
    Graphic* graphic = nullptr;
    LayoutGroup* group = nullptr;
    LayoutElement* element = nullptr;
    SizeFitter* fitter = nullptr;
    AspectFitter* aspect = nullptr;
    int parent = -1, end = 0;  // its children and theirs follow it, up to `end`
    int line = 0;              // the element's line in a flow
    bool isDriven = false;     // placed by the parent's group
    bool hearsSize = false;
    bool isSized = false;  // has both sizes before those below it get theirs
    bool isAsked[2] = {};
    Wish wishes[2];
    float size[2] = {};
  };
  enum Axis { X, Y };

  void Add(SceneObject& object, int parent);
  void SizeTop(int top);
  void SizeBelow(int top);
  void Arrange(int index, int axis);
  void ArrangeLine(int index, const LineLayout& layout, int axis);
  void ArrangeGrid(int index, const GridLayout& layout, int axis);
  void ArrangeFlow(int index, const FlowLayout& layout, int axis);
  void BreakFlow(int index, const FlowLayout& layout, int axis);
  void FitAspect(Node& node);
  bool WaitsForBoth(const Node& node) const;
  void Place(int top);

  Wish WishOf(int index, int axis);
  Wish WishInLine(int index, const LineLayout& layout, int axis);
  Wish WishOfLine(int index, const LineLayout& layout, int axis);
  Wish WishOfGrid(int index, const GridLayout& layout, int axis);
  Wish WishInFlow(int index, const FlowLayout& layout, int axis);
  Wish WishOfFlow(int index, const FlowLayout& layout, int axis);
  float FreeSize(int index, int axis);
  Rect AreaAbove(const Node& node) const;
  float Inner(const Node& node, int axis) const;
  static float ColumnsOf(const GridLayout& layout, float count, float width);
  void Drive(Node& child, int axis, float start, float size, float scale = 1);
  template <class Visit>
  void ForPlaced(int index, Visit visit);

  std::vector<Node> _nodes;
  std::vector<Ref<SceneObject>> _changed;
};
