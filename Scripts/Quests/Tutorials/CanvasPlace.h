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
  /// What it covers, from its tip to its other end.
  Rect Area() const;

 protected:
  void LateTick() override;

 private:
  Vector2 Reach(float degrees) const;
  float TurnIntoRoom() const;

  Vector2 _reach;  // from the tip to the other end; it turns where that has no room
  float _turn = 0;
  Aim _upright, _wide;
  Quaternion _ownRotation;
};
