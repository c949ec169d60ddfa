#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <vector>

#include "Engine/Interface/Rectangle.h"

struct UIOrientationChangedEvent;

/// Lays a high popup out in two columns while the screen lies on its side: the upper rows beside
/// the lower ones, or one high row, such as a picture, beside all others. What reaches out beyond
/// the popup's own rectangle belongs to its frame, and goes with that.
class PopupFold : public Component {
  FIELDS(Component, _left, _gap)

 public:
  /// For a popup that changes its upright form: its parts lie upright while `change` runs.
  void Reshape(const std::function<void()>& change);

 protected:
  void OnCreated() override;

 private:
  /// An element of the popup, and how it lies upright.
  struct Part {
    Ref<Rectangle> element;
    Rect area;  ///< from the popup's lower left corner
    Vector2 anchorMin, anchorMax, position, sizeDelta;
  };
  /// Parts that stand beside or upon each other.
  struct Row {
    float low = 0, high = 0;
    std::vector<const Part*> parts;
  };
  struct Column {
    std::vector<const Row*> rows;
    float Height() const;
    /// Rows keep their distance, but do not leave a hole where others stood.
    float GapAfter(std::size_t row) const;
  };
  struct Columns {
    Column left, right;
    float Height() const { return std::max(left.Height(), right.Height()); }
    /// A popup from which a fold would only take a button stays as it is.
    bool AreAlike() const;
  };

  void OnOrientationChanged(const UIOrientationChangedEvent& event) { Turn(); }
  void Turn();
  void CollectParts(const SceneObject& holder);
  std::vector<Row> Rows() const;
  std::optional<Columns> Divide(const std::vector<Row>& rows) const;
  void Fold(const Columns& columns);
  void Place(const Column& column, float left, float height) const;
  void Unfold();

  /// What stands to the left. When nothing is named, the popup becomes as low as it can.
  std::vector<Ref<Rectangle>> _left;
  float _gap = 40;
  std::vector<Part> _parts;
  Vector2 _uprightSize;
  bool _isFolded = false;
};
