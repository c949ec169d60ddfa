#pragma once

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// Where UI elements and objects of the world are on the screen, in points from the middle of the
/// game's canvas.
namespace CanvasPlace {

Vector2 PointOf(const SceneObject& object);
/// The rectangle of an element, or the area of an object's pictures.
Rect AreaOf(const SceneObject& object);

}  // namespace CanvasPlace

/// Keeps a hand or an arrow on its target, even if the target moves or the screen turns.
class PointerPlace : public Component {
  FIELDS(Component, _reach)

 public:
  struct Aim {
    Ref<SceneObject> target;
    Vector2 anchor;  ///< a point of the target's rectangle, if the target is the parent
    Vector2 offset;
    float rotation = 0;
  };

  void Follow(const Aim& upright, const Aim& wide);
  Rect Area() const;

 protected:
  void LateTick() override;

 private:
  Vector2 Reach(float degrees) const;
  float TurnIntoRoom() const;

  Vector2 _reach;  // from the tip to the other end, before any turn
  float _turn = 0;
  Aim _upright, _wide;
  Quaternion _ownRotation;
};
