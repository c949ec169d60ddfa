#include "Engine/Data/Register.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Time/Clock.h"

/// Turns its object for ever about its own axes, in degrees a second.
class Rotate : public Component {
  FIELDS(Component, _rotationSpeed)

 protected:
  void Tick() override {
    Object()->SetLocalRotation(Object()->LocalRotation() *
                               Quaternion::Euler(_rotationSpeed * Clock::Delta()));
  }

 private:
  Vector3 _rotationSpeed;
};
REGISTER(Rotate)
