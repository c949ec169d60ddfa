#pragma once

#include "Engine/Core/Signal.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Scene/SceneObject.h"

/// The padlock of a locked cake. The clip that opens it calls the two methods.
class CakeDecoratorPadlock : public Component {
  FIELDS(Component, _particles)
  METHODS(OnUnlock, OnRunParticles)

 public:
  void OnUnlock() { OnUnlockFinish(); }
  void OnRunParticles();

  Signal<> OnUnlockFinish;

 private:
  Ref<Particles> _particles;
};
