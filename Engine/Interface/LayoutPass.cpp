#include "Engine/Interface/LayoutPass.h"

#include <algorithm>
#include <cmath>

#include "Engine/Interface/Parts.h"
#include "Engine/Scene/World.h"

namespace {

float& Along(Vector2& v, int axis) { return axis ? v.y : v.x; }
float Along(const Vector2& v, int axis) { return axis ? v.y : v.x; }

/// What a padding takes before the first child; heights are filled from the top.
float Before(const Insets& padding, int axis) { return axis ? padding.top : padding.left; }
float Around(const Insets& padding, int axis) {
  return axis ? padding.top + padding.bottom : padding.left + padding.right;
}

/// The share of the free room that comes before the children.
float Share(LayoutAlign align, int axis) {
  int number = static_cast<int>(align);
  return static_cast<float>(axis ? number / 3 : number % 3) / 2;
}

float ScaleOf(const SceneObject& object, bool counts, int axis) {
  if (!counts) return 1;
  return std::abs(axis ? object.LocalScale().y : object.LocalScale().x);
}

}  // namespace

void LayoutPass::Add(SceneObject& object, int parent) {
  int index = static_cast<int>(_nodes.size());
  Node& node = _nodes.emplace_back();
  node.object = &object;
  node.parent = parent;
  for (Component* component : object.Components()) {
    if (!component->GetLife()->Tests()) continue;
    InterfacePart part = PartOf(*component);
    node.hearsSize = node.hearsSize || HearsSize(*component);
    if (part == InterfacePart::Rectangle) node.rectangle = static_cast<Rectangle*>(component);
    if (part == InterfacePart::Canvas) node.canvas = static_cast<Canvas*>(component);
    if (part == InterfacePart::Graphic && !node.graphic)
      node.graphic = static_cast<Graphic*>(component);
    if (!component->IsEnabled()) continue;
    if (part == InterfacePart::LayoutGroup) node.group = static_cast<LayoutGroup*>(component);
    if (part == InterfacePart::LayoutElement) node.element = static_cast<LayoutElement*>(component);
    if (part == InterfacePart::SizeFitter) node.fitter = static_cast<SizeFitter*>(component);
    if (part == InterfacePart::AspectFitter) node.aspect = static_cast<AspectFitter*>(component);
  }
  for (SceneObject* child : object.AllChildren()) {
    if (!child->IsMarked()) Add(*child, index);
  }
  _nodes[index].end = static_cast<int>(_nodes.size());
}

void LayoutPass::LayOut(SceneObject& top) {
  _nodes.clear();
  Add(top, -1);
  SizeTop(0);
  SizeBelow(0);
  Place(0);
}

void LayoutPass::TellChanges() {
  for (const Ref<SceneObject>& object : _changed) {
    if (!object) continue;
    for (Component* component : std::vector(object->Components())) {
      if (HearsSize(*component)) World::TellRectChanged(*component);
    }
  }
  _changed.clear();
}

/// Sizes the first node, which has no other node above it to do so.
void LayoutPass::SizeTop(int top) {
  Node& node = _nodes[top];
  if (!node.rectangle) return;
  if (node.canvas && node.canvas->FillsScreen()) {
    Vector2 size = node.canvas->ScreenSize();
    node.size[X] = size.x, node.size[Y] = size.y;
    node.isSized = true;
    return;
  }
  if (WaitsForBoth(node)) return FitAspect(node);
  node.size[X] = FreeSize(top, X);
  // The height may follow from the width, so it has to wait for the widths below.
}

/// The width of `top` is known.
void LayoutPass::SizeBelow(int top) {
  for (int axis : {X, Y}) {
    Node& node = _nodes[top];
    if (axis == Y && !node.isSized && node.rectangle) node.size[Y] = FreeSize(top, Y);
    for (int i = top; i < _nodes[top].end;) {
      if (i != top && WaitsForBoth(_nodes[i])) {
        i = _nodes[i].end;
        continue;
      }
      Arrange(i, axis);
      ++i;
    }
  }
  for (int i = top + 1; i < _nodes[top].end;) {
    if (!WaitsForBoth(_nodes[i])) {
      ++i;
      continue;
    }
    FitAspect(_nodes[i]);
    SizeBelow(i);
    i = _nodes[i].end;
  }
}

/// Whether the node can only be sized when both sizes of its parent are known.
bool LayoutPass::WaitsForBoth(const Node& node) const {
  return node.aspect && !node.isDriven && node.aspect->_mode != AspectFitter::Mode::FromWidth;
}

void LayoutPass::FitAspect(Node& node) {
  const AspectFitter& fitter = *node.aspect;
  Rectangle& rectangle = *node.rectangle;
  float aspect = std::max(fitter._aspect, 1e-6f);
  int index = static_cast<int>(&node - _nodes.data());
  node.isSized = true;
  if (fitter._mode == AspectFitter::Mode::FromHeight) {
    node.size[Y] = FreeSize(index, Y);
    node.size[X] = node.size[Y] * aspect;
    rectangle._sizeDelta.x = node.size[X];
    rectangle._anchorMax.x = rectangle._anchorMin.x;
    return;
  }
  Vector2 room = AreaAbove(node).Size();
  bool fromWidth = (room.x / aspect <= room.y) == (fitter._mode == AspectFitter::Mode::FitInside);
  node.size[X] = fromWidth ? room.x : room.y * aspect;
  node.size[Y] = fromWidth ? room.x / aspect : room.y;
  rectangle._anchorMin = rectangle._anchorMax = {0.5f, 0.5f};
  rectangle._sizeDelta = {node.size[X], node.size[Y]};
  rectangle._position = (rectangle._pivot - Vector2{0.5f, 0.5f}) * rectangle._sizeDelta;
  rectangle._moves = node.object->Moves();
}

/// The size of an element that no group places.
float LayoutPass::FreeSize(int index, int axis) {
  Node& node = _nodes[index];
  Rectangle& rectangle = *node.rectangle;
  float anchored = (Along(rectangle._anchorMax, axis) - Along(rectangle._anchorMin, axis)) *
                   Along(AreaAbove(node).Size(), axis);
  float size = anchored + Along(rectangle._sizeDelta, axis);
  if (node.fitter && (axis ? node.fitter->_height : node.fitter->_width)) {
    float limit = axis ? node.fitter->_maxHeight : node.fitter->_maxWidth;
    size = WishOf(index, axis).preferred;
    if (limit > 0) size = std::min(size, limit);
  } else if (axis == Y && node.aspect && node.aspect->_mode == AspectFitter::Mode::FromWidth) {
    size = node.size[X] / std::max(node.aspect->_aspect, 1e-6f);
  } else {
    return size;
  }
  Along(rectangle._sizeDelta, axis) = size - anchored;
  return size;
}

/// The parent's rectangle in its own points; empty when it has none.
Rect LayoutPass::AreaAbove(const Node& node) const {
  if (node.parent >= 0) {
    const Node& parent = _nodes[node.parent];
    if (!parent.rectangle) return {};
    Vector2 pivot = parent.rectangle->_pivot, size{parent.size[X], parent.size[Y]};
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
  }
  const Ref<SceneObject> parent = node.object->Parent();
  const Rectangle* above =
      parent ? FindPart<Rectangle>(*parent, InterfacePart::Rectangle) : nullptr;
  if (!above) return {};
  return {-above->_pivot.x * above->_size.x, -above->_pivot.y * above->_size.y, above->_size.x,
          above->_size.y};
}

void LayoutPass::Place(int top) {
  for (int i = top; i < _nodes[top].end; ++i) {
    const Node& node = _nodes[i];
    if (!node.rectangle) continue;
    Rectangle& rectangle = *node.rectangle;
    SceneObject& object = *node.object;
    rectangle._isMarked = false;

    Vector2 size{node.size[X], node.size[Y]};
    if (size != rectangle._size) {
      rectangle._size = size;
      if (node.hearsSize) _changed.push_back(&object);
    }
    if (node.canvas && node.canvas->FillsScreen()) continue;

    Rect above = AreaAbove(node);
    Vector2 anchor =
        rectangle._anchorMin + (rectangle._anchorMax - rectangle._anchorMin) * rectangle._pivot;
    Vector2 held = above.Low() + anchor * above.Size();
    Vector3 place = object.UnsettledPosition();
    const SceneObject* parent =
        node.parent >= 0 ? _nodes[node.parent].object : object.Parent().IfAny();
    if (object.Moves() != rectangle._moves && !node.isDriven) {
      // The object has been moved: its rectangle goes along.
      rectangle._position = parent == rectangle._heldTo ? rectangle._position + rectangle.MovedBy()
                                                        : place.Flat() - held;
    }
    rectangle._heldTo = parent;
    rectangle._placed = held + rectangle._position;
    if (rectangle._placed != place.Flat()) object.SetLocalPosition({rectangle._placed, place.z});
    rectangle._moves = object.Moves();
  }
}

// Groups.

/// Calls `visit` with the index of each child that the group places.
template <class Visit>
void LayoutPass::ForPlaced(int index, Visit visit) {
  for (int i = index + 1; i < _nodes[index].end; i = _nodes[i].end) {
    const Node& child = _nodes[i];
    if (child.rectangle && child.object->IsOn() && !(child.element && child.element->_ignored))
      visit(i);
  }
}

float LayoutPass::Inner(const Node& node, int axis) const {
  return node.size[axis] - Around(node.group->_padding, axis);
}

/// Sizes and places a child on one axis, from the parent's left or top.
void LayoutPass::Drive(Node& child, int axis, float start, float size, float scale) {
  Rectangle& rectangle = *child.rectangle;
  child.isDriven = true;
  child.size[axis] = size;
  Along(rectangle._anchorMin, axis) = Along(rectangle._anchorMax, axis) = axis ? 1.f : 0.f;
  Along(rectangle._sizeDelta, axis) = size;
  float pivot = Along(rectangle._pivot, axis);
  Along(rectangle._position, axis) =
      axis ? -start - (1 - pivot) * size * scale : start + pivot * size * scale;
}

void LayoutPass::Arrange(int index, int axis) {
  Node& node = _nodes[index];
  if (node.group && node.rectangle) {
    if (auto* line = dynamic_cast<LineLayout*>(node.group))
      ArrangeLine(index, *line, axis);
    else if (auto* grid = dynamic_cast<GridLayout*>(node.group))
      ArrangeGrid(index, *grid, axis);
    else if (auto* flow = dynamic_cast<FlowLayout*>(node.group))
      ArrangeFlow(index, *flow, axis);
  }
  for (int i = index + 1; i < node.end; i = _nodes[i].end) {
    Node& child = _nodes[i];
    if (child.rectangle && !child.isDriven && !WaitsForBoth(child))
      child.size[axis] = FreeSize(i, axis);
  }
}

/// What an element wants: its own `LayoutElement` says it, or else its group, or else its picture
/// or text.
LayoutPass::Wish LayoutPass::WishOf(int index, int axis) {
  Node& node = _nodes[index];
  if (node.isAsked[axis]) return node.wishes[axis];
  Wish wish;
  if (node.group) {
    if (auto* line = dynamic_cast<LineLayout*>(node.group))
      wish = WishOfLine(index, *line, axis);
    else if (auto* grid = dynamic_cast<GridLayout*>(node.group))
      wish = WishOfGrid(index, *grid, axis);
    else if (auto* flow = dynamic_cast<FlowLayout*>(node.group))
      wish = WishOfFlow(index, *flow, axis);
  } else if (axis == Y && node.aspect) {
    wish.preferred = node.size[X] / std::max(node.aspect->_aspect, 1e-6f);
  } else if (node.graphic) {
    wish.preferred = Along(node.graphic->PreferredSize(axis ? node.size[X] : 0), axis);
  }
  if (const LayoutElement* own = node.element) {
    float min = axis ? own->_minHeight : own->_minWidth;
    float preferred = axis ? own->_preferredHeight : own->_preferredWidth;
    float flexible = axis ? own->_flexibleHeight : own->_flexibleWidth;
    if (min >= 0) wish.min = min;
    if (preferred >= 0) wish.preferred = preferred;
    if (flexible >= 0) wish.flexible = flexible;
  }
  wish.preferred = std::max(wish.preferred, wish.min);
  node.isAsked[axis] = true;
  return node.wishes[axis] = wish;
}

// Side by side, or one below another.

/// A child's wish as the line counts it.
LayoutPass::Wish LayoutPass::WishInLine(int index, const LineLayout& layout, int axis) {
  Wish wish;
  if (axis ? layout._controlsHeight : layout._controlsWidth)
    wish = WishOf(index, axis);
  else
    wish.min = wish.preferred = FreeSize(index, axis);
  float scale = ScaleOf(*_nodes[index].object, layout._usesScale, axis);
  wish.min *= scale, wish.preferred *= scale;
  if (axis ? layout._expandsHeight : layout._expandsWidth)
    wish.flexible = std::max(wish.flexible, 1.f);
  return wish;
}

LayoutPass::Wish LayoutPass::WishOfLine(int index, const LineLayout& layout, int axis) {
  Wish wish;
  int count = 0;
  bool isAlong = layout._vertical == (axis == Y);
  ForPlaced(index, [&](int i) {
    Wish child = WishInLine(i, layout, axis);
    ++count;
    if (isAlong) {
      wish.min += child.min, wish.preferred += child.preferred, wish.flexible += child.flexible;
    } else {
      wish.min = std::max(wish.min, child.min);
      wish.preferred = std::max(wish.preferred, child.preferred);
      wish.flexible = std::max(wish.flexible, child.flexible);
    }
  });
  float extra = Around(layout._padding, axis);
  if (isAlong && count > 1) extra += Along(layout._spacing, axis) * static_cast<float>(count - 1);
  wish.min += extra, wish.preferred += extra;
  return wish;
}

void LayoutPass::ArrangeLine(int index, const LineLayout& layout, int axis) {
  float size = _nodes[index].size[axis], start = Before(layout._padding, axis);
  float inner = Inner(_nodes[index], axis), align = Share(layout._align, axis);
  bool controls = axis ? layout._controlsHeight : layout._controlsWidth;
  auto drive = [&](int i, float at, float room, const Wish& wish, float wanted) {
    Node& child = _nodes[i];
    float scale = ScaleOf(*child.object, layout._usesScale, axis);
    float own = controls ? wanted : wish.preferred;
    Drive(child, axis, at + (room - own) * align, scale > 0 ? own / scale : 0, scale);
  };

  if (layout._vertical != (axis == Y)) {
    ForPlaced(index, [&](int i) {
      Wish wish = WishInLine(i, layout, axis);
      float wanted = std::clamp(inner, wish.min,
                                wish.flexible > 0 ? std::max(wish.min, inner) : wish.preferred);
      drive(i, start, inner, wish, wanted);
    });
    return;
  }

  Wish all = WishOfLine(index, layout, axis);
  float left = size - all.preferred;
  // If room is short, each child gives up the same share of what it can.
  float given = left < 0 && all.preferred > all.min
                    ? std::clamp((size - all.min) / (all.preferred - all.min), 0.f, 1.f)
                    : 1;
  float flexed = left > 0 && all.flexible > 0 ? left / all.flexible : 0;
  float used = Lerp(all.min, all.preferred, given);
  float at = start + (flexed > 0 ? 0 : (size - used) * align);
  auto next = [&](int i) {
    Wish wish = WishInLine(i, layout, axis);
    float room = Lerp(wish.min, wish.preferred, given) + wish.flexible * flexed;
    drive(i, at, room, wish, room);
    at += room + Along(layout._spacing, axis);
  };
  if (!layout._reversed) return ForPlaced(index, next);
  std::vector<int> children;
  ForPlaced(index, [&](int i) { children.push_back(i); });
  std::for_each(children.rbegin(), children.rend(), next);
}

// Rows and columns.

float LayoutPass::ColumnsOf(const GridLayout& layout, float count, float width) {
  if (layout._columns > 0) return static_cast<float>(layout._columns);
  if (layout._rows > 0) return std::max(1.f, std::ceil(count / static_cast<float>(layout._rows)));
  float fitting = (width + layout._spacing.x + 0.001f) / (layout._cell.x + layout._spacing.x);
  return std::max(1.f, std::floor(fitting));
}

LayoutPass::Wish LayoutPass::WishOfGrid(int index, const GridLayout& layout, int axis) {
  float count = 0;
  ForPlaced(index, [&](int) { ++count; });
  float padding = Around(layout._padding, axis);
  float cell = Along(layout._cell, axis), spacing = Along(layout._spacing, axis);
  auto sizeOf = [&](float cells) {
    return padding + std::max(0.f, cells * (cell + spacing) - spacing);
  };
  if (axis == X) {
    bool isFree = layout._columns <= 0 && layout._rows <= 0;
    float least = isFree ? 1 : std::min(ColumnsOf(layout, count, 0), count);
    return {sizeOf(least), sizeOf(isFree ? std::ceil(std::sqrt(count)) : least), 0};
  }
  float height = sizeOf(std::ceil(count / ColumnsOf(layout, count, Inner(_nodes[index], X))));
  return {height, height, 0};
}

void LayoutPass::ArrangeGrid(int index, const GridLayout& layout, int axis) {
  float count = 0;
  ForPlaced(index, [&](int) { ++count; });
  float columns = ColumnsOf(layout, count, Inner(_nodes[index], X));
  float rows = std::ceil(count / columns);
  float cell = Along(layout._cell, axis), step = cell + Along(layout._spacing, axis);
  float used = (axis ? rows : std::min(columns, count)) * step - Along(layout._spacing, axis);
  float start = Before(layout._padding, axis) +
                (Inner(_nodes[index], axis) - used) * Share(layout._align, axis);
  float number = 0;
  ForPlaced(index, [&](int i) {
    float across = layout._columnsFirst ? std::floor(number / rows) : std::fmod(number, columns);
    float down = layout._columnsFirst ? std::fmod(number, rows) : std::floor(number / columns);
    Drive(_nodes[i], axis, start + (axis ? down : across) * step, cell);
    ++number;
  });
}

// Wrapped lines.

LayoutPass::Wish LayoutPass::WishInFlow(int index, const FlowLayout& layout, int axis) {
  if (axis ? layout._controlsHeight : layout._controlsWidth) return WishOf(index, axis);
  float own = FreeSize(index, axis);
  return {own, own, 0};
}

/// Gives each child its size along the lines, its line and its place in it.
void LayoutPass::BreakFlow(int index, const FlowLayout& layout, int axis) {
  float inner = Inner(_nodes[index], axis), spacing = Along(layout._spacing, axis);
  std::vector<int> line;
  int number = 0;
  auto endLine = [&] {
    float used = -spacing;
    for (int i : line) used += _nodes[i].size[axis] + spacing;
    float grown = layout._growsToFill ? (inner - used) / static_cast<float>(line.size()) : 0;
    float at = Before(layout._padding, axis);
    if (!layout._growsToFill) at += (inner - used) * Share(layout._align, axis);
    for (int i : line) {
      Drive(_nodes[i], axis, at, _nodes[i].size[axis] + grown);
      at += _nodes[i].size[axis] + spacing;
      _nodes[i].line = number;
    }
    line.clear();
    ++number;
  };
  float used = 0;
  ForPlaced(index, [&](int i) {
    float size = std::min(WishInFlow(i, layout, axis).preferred, inner);
    bool isFull = used + size > inner + 0.001f ||
                  (layout._perLine > 0 && std::ssize(line) == layout._perLine);
    if (!line.empty() && isFull) endLine();
    if (line.empty()) used = 0;
    used += size + spacing;
    _nodes[i].size[axis] = size;
    line.push_back(i);
  });
  if (!line.empty()) endLine();
}

LayoutPass::Wish LayoutPass::WishOfFlow(int index, const FlowLayout& layout, int axis) {
  Wish wish;
  float spacing = Along(layout._spacing, axis), padding = Around(layout._padding, axis);
  bool isAlong = layout._vertical == (axis == Y);
  float lineSize = 0, length = 0;
  int line = 0, count = 0;
  ForPlaced(index, [&](int i) {
    Wish child = WishInFlow(i, layout, axis);
    wish.min = std::max(wish.min, child.min);
    if (isAlong) {
      bool begins = count == 0 || count == layout._perLine;
      length = child.preferred + (begins ? 0 : length + spacing);
      count = begins ? 1 : count + 1;
      wish.preferred = std::max(wish.preferred, length);
    } else {
      if (_nodes[i].line != line) {
        wish.preferred += lineSize + spacing;
        lineSize = 0, line = _nodes[i].line;
      }
      lineSize = std::max(lineSize, child.preferred);
    }
  });
  wish.min += padding;
  wish.preferred += lineSize + padding;
  return wish;
}

void LayoutPass::ArrangeFlow(int index, const FlowLayout& layout, int axis) {
  int along = layout._vertical ? Y : X, across = 1 - along;
  if (axis == along)
    BreakFlow(index, layout, along);
  else
    ForPlaced(index,
              [&](int i) { Drive(_nodes[i], across, 0, WishInFlow(i, layout, across).preferred); });
  if (axis != Y) return;  // the lines' places need both sizes

  std::vector<float> sizes;
  ForPlaced(index, [&](int i) {
    sizes.resize(std::max(sizes.size(), static_cast<std::size_t>(_nodes[i].line) + 1));
    float& size = sizes[_nodes[i].line];
    size = std::max(size, _nodes[i].size[across]);
  });
  float spacing = Along(layout._spacing, across), used = -spacing;
  for (float size : sizes) used += size + spacing;
  float at = Before(layout._padding, across) +
             (Inner(_nodes[index], across) - used) * Share(layout._align, across);
  // Columns that are aligned to the right begin there: the first one stands at the edge.
  bool isBackwards = layout._vertical && Share(layout._align, across) == 1 && !sizes.empty();
  if (isBackwards) at += used - sizes[0];
  int line = 0;
  ForPlaced(index, [&](int i) {
    Node& child = _nodes[i];
    if (child.line != line) {
      at += isBackwards ? -spacing - sizes[child.line] : sizes[line] + spacing;
      line = child.line;
    }
    float room = sizes[line] - child.size[across];
    Drive(child, across, at + room * Share(layout._align, across), child.size[across]);
  });
}
