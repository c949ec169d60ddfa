#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <vector>

#include "Engine/Interface/Rectangle.h"

struct UIOrientationChangedEvent;

/// In landscape, lays out a high popup in two columns: the upper rows beside the lower ones, or one
/// high row, such as a picture, beside all others. Parts that reach beyond the popup's own
/// rectangle belong to its frame, and move with it.
class PopupFold : public Component {
  FIELDS(Component, _left, _gap)

 public:
  /// Lets `change` change the popup's portrait layout.
  void Reshape(const std::function<void()>& change);

 protected:
  void OnCreated() override;

 private:
  /// An element of the popup, with its portrait layout.
  struct Part {
    Ref<Rectangle> element;
    Rect area;  ///< from the popup's lower left corner
    Vector2 anchorMin, anchorMax, position, sizeDelta;
  };
  /// Parts that lie beside or on each other.
  struct Row {
    float low = 0, high = 0;
    std::vector<const Part*> parts;
  };
  struct Column {
    std::vector<const Row*> rows;
    float Height() const;
    /// Rows keep their distance, but leave no gaps where other rows were.
    float GapAfter(std::size_t row) const;
  };
  struct Columns {
    Column left, right;
    float Height() const { return std::max(left.Height(), right.Height()); }
    /// False if a fold would do little more than move a button.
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

  /// The left column. If empty, the popup becomes as low as possible.
  std::vector<Ref<Rectangle>> _left;
  float _gap = 40;
  std::vector<Part> _parts;
  Vector2 _uprightSize;
  bool _isFolded = false;
};
