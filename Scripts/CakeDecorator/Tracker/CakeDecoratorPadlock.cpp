#include "Scripts/CakeDecorator/Tracker/CakeDecoratorPadlock.h"

#include "Engine/Data/Register.h"

REGISTER(CakeDecoratorPadlock)

void CakeDecoratorPadlock::OnRunParticles() {
  if (!_particles) return;
  _particles->Object()->SetPosition(Object()->Position());
  _particles->Play();
}
