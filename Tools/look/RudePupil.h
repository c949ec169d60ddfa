#pragma once

#include "Engine/Input/Fingertip.h"

class Engine;

/// A player who does something unexpected before each step of a lesson: taps twice or elsewhere,
/// presses the back key, or turns the screen.
class RudePupil {
 public:
  /// `whim` is the unexpected thing to begin with.
  RudePupil(Engine& engine, int whim) : _engine(engine), _finger(engine), _whim(whim) {}

  /// Plays until nothing is taught any more. Throws if no way leads on.
  void Learn();

  static constexpr int Whims = 5;

 private:
  void Misbehave();
  void Follow();
  void Decorate();
  void Turn();

  Engine& _engine;
  Fingertip _finger;
  int _whim;
};
