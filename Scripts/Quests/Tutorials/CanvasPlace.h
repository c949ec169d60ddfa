#pragma once

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// Where something is on the screen, be it an element of the interface or a thing of the world: in
/// the points of the game's canvas, whose middle is (0, 0).
namespace CanvasPlace {

Vector2 PointOf(const SceneObject& object);
/// Of an element its rectangle, of a thing all its pictures.
Rect AreaOf(const SceneObject& object);

}  // namespace CanvasPlace

/// Keeps a hand or an arrow on what it points at, however that moves and the screen turns.
class PointerPlace : public Component {
  FIELDS(Component, _reach)

 public:
  struct Aim {
    Ref<SceneObject> target;
    Vector2 anchor;  ///< the point of a parent's rectangle; of other targets it is the object's own
    Vector2 offset;
    float rotation = 0;
  };

  void Follow(const Aim& upright, const Aim& wide);

 protected:
  void LateTick() override;

 private:
  float _reach = 0;  // downwards; where there is no room it points from above
  Aim _upright, _wide;
  Quaternion _ownRotation;
};
