#pragma once

#include "Engine/Input/Fingertip.h"

class Engine;

/// Somebody who is being taught. Before each step that he is shown he does something that nobody
/// expected: he taps twice or elsewhere, presses the back key, turns the screen.
class RudePupil {
 public:
  /// With which of his whims he begins.
  RudePupil(Engine& engine, int whim) : _engine(engine), _finger(engine), _whim(whim) {}

  /// Until nothing is taught any more. Throws, saying where he stands, when no way leads on.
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
