#pragma once

#include <vector>

#include "Engine/Interface/Rectangle.h"

struct UIOrientationChangedEvent;

/// Folds a high popup into two columns while the screen lies on its side: what lies lower than the
/// fold upright stands to the right of the rest there. What reaches out beyond the popup's own
/// rectangle belongs to its frame, and goes with that.
class PopupFold : public Component {
  FIELDS(Component, _at, _gap)

 protected:
  void OnCreated() override;

 private:
  /// An element of a column, and how it lies upright.
  struct Part {
    Ref<Rectangle> element;
    Rect area;  ///< from the popup's lower left corner
    Vector2 anchorMin, anchorMax, position, sizeDelta;
  };
  /// From the popup's lower edge.
  struct Column {
    float low = 1e6f, high = -1e6f;
    float Height() const { return std::max(high - low, 0.f); }
  };

  void OnOrientationChanged(const UIOrientationChangedEvent& event) { Turn(); }
  void Turn();
  void CollectParts(const SceneObject& holder);
  float BestFold() const;
  Column ColumnOf(float fold, bool isLower) const;
  void Fold(float fold);
  void Unfold();

  float _at = 0;  // below the upper edge; 0: where the columns are most alike, if they are
  float _gap = 40;
  std::vector<Part> _parts;
  Vector2 _uprightSize;
  bool _isFolded = false;
};
