#pragma once

#include "Engine/Input/Fingertip.h"

/// Holds the mouse, where a `Fingertip` is not enough:
///   MouseHand(engine).RightClick("Cell");
class MouseHand {
 public:
  explicit MouseHand(Engine& engine) : _engine(engine) {}

  /// Goes there without a press.
  void Point(const Fingertip::Spot& spot);
  void RightClick(const Fingertip::Spot& spot);
  void MiddleClick(const Fingertip::Spot& spot);

 private:
  void Click(const Fingertip::Spot& spot, const char* button);

  Engine& _engine;
};
