#pragma once

#include <optional>

#include "Engine/Scene/SceneObject.h"

class ClipAnimation;
class SpriteMask;

/// Makes a piece's fall good to look at, without any say in its timing: what has not yet come
/// through the board's edge or a portal is cut off.
class FallLook : public Component {
  FIELDS(Component)

 public:
  static Ref<FallLook> AddTo(SceneObject& piece, Ref<ClipAnimation> body);

  /// The piece is so far above the middle of the cell through whose upper edge it will come.
  void EnterFrom(float height);
  /// Nothing of the piece is seen outside its cell, until `End`.
  void KeepToCell();
  /// One step of the fall.
  void MoveTo(const Vector3& position);
  void End();

 private:
  void CutAtEdge();

  Ref<SpriteMask> _mask;
  Ref<ClipAnimation> _body;
  std::optional<float> _edge;  // the height in the world above which nothing is seen
};
