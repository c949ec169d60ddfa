/*
 * Lets a finger drag toys about, and makes a toy cheer when it touches another collider.
 * Playground picks the toy when the finger lands and keeps it for the drags that follow.
 */
#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Layers.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Input/Collider.h"
#include "Engine/Input/TouchTarget.h"
#include "Engine/Interface/Elements.h"

/// Cheers when it touches another toy.
class Toy : public Component {
  FIELDS(Component)

 protected:
  void OnTouching(Ref<Collider>) override {
    Get<Particles>()->Play();
    // During a motion the scale is not the resting one, so a fifth of it would be the wrong
    // strength.
    if (!Motions::AnyOf(Object()))
      Motions::PunchScale(Object(), Object()->LocalScale() * 0.2f, 0.4f);
  }
};
REGISTER(Toy)

/// Lets a finger drag the toy on which it has landed.
class Playground : public Component, public TouchTarget {
  FIELDS(Component)

 public:
  void OnFingerDown(const Finger& finger) override {
    // Searches only this object's own layer. A miss replaces the last toy, so the drag then moves
    // nothing.
    _toy = Collider::At(Place(finger), Layers::Bit(Object()->Layer()));
  }
  bool WantsDrag(const Finger&) const override { return true; }
  void OnDrag(const Finger& finger) override {
    if (_toy) _toy->Object()->SetPosition(Place(finger));
  }

 private:
  Vector3 Place(const Finger& finger) const {
    return Object()->ToWorld(Elements::FromScreen(*Object(), finger.point));
  }

  Ref<Collider> _toy;
};
REGISTER(Playground)
