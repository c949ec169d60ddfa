#pragma once

#include "Engine/Core/Counted.h"

/// The event in which the player decorates cakes. The application root owns it.
class CakeDecoratorEventManager : public Counted {
 public:
  bool IsEventActive() const { return false; }
  bool IsCurrentEventUnlocked() const { return false; }
  bool EventCompleted() const { return false; }
  static bool SceneIsLoaded() { return false; }
};
