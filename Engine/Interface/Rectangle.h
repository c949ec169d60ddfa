#pragma once

#include <array>

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// The place of an interface object: held to its parent's rectangle by anchors (0 to 1 of the
/// parent), with a pivot (0 to 1 of itself) that is the object's own origin. Layouts may set parts
/// of it. Moving the object moves the rectangle.
class Rectangle : public Component {
  FIELDS(Component, _anchorMin, _anchorMax, _pivot, _position, _sizeDelta)

 public:
  Vector2 AnchorMin() const { return _anchorMin; }
  Vector2 AnchorMax() const { return _anchorMax; }
  void SetAnchors(Vector2 min, Vector2 max);
  Vector2 Pivot() const { return _pivot; }
  void SetPivot(Vector2 pivot);
  /// The way from the anchors' point to the pivot. Between two anchors, that point lies where the
  /// pivot lies in the rectangle.
  Vector2 AnchoredPosition() const;
  void SetAnchoredPosition(Vector2 position);
  /// What the size adds to the distance of the anchors.
  Vector2 SizeDelta() const { return _sizeDelta; }
  void SetSizeDelta(Vector2 delta);
  /// Distances to the anchors, all of them inwards.
  Insets Margins() const;
  void SetMargins(const Insets& margins);
  /// Fills the parent except for the margins.
  void Stretch(const Insets& margins = {});

  /// Lays out first if something is marked.
  Vector2 Size() const;
  Vector2 LaidOutSize() const { return _size; }  ///< as the last layout left it
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  void SetSize(Vector2 size);
  void SetWidth(float width);
  void SetHeight(float height);
  /// The rectangle in the object's own points, where the pivot is (0, 0).
  Rect Area() const;
  /// Lower left, lower right, upper right, upper left.
  std::array<Vector3, 4> WorldCorners() const;
  bool Contains(const Vector3& world) const;

  void FieldsChanged() override;

 protected:
  void OnCreated() override;

 private:
  friend class LayoutPass;
  friend class LayoutMarks;

  void SetDelta(Vector2 delta);
  Vector2 AnchoredSize() const;
  Vector2 MovedBy() const;

  Vector2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f};
  Vector2 _position, _sizeDelta{100, 100};
  Vector2 _size{100, 100};
  // Where the last layout has put the object, and below which parent.
  Vector2 _placed;
  unsigned _moves = 0;  // of the object, when that was done
  const SceneObject* _heldTo = nullptr;
  bool _isMarked = false;
};
