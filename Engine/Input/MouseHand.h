#pragma once

#include "Engine/Input/Fingertip.h"

/// The mouse of tests and tools, where a `Fingertip` is not enough:
///   MouseHand(engine).RightClick("Cell");
class MouseHand {
 public:
  explicit MouseHand(Engine& engine) : _engine(engine) {}

  /// Without a press.
  void Point(const Fingertip::Spot& spot);
  void RightClick(const Fingertip::Spot& spot);
  void MiddleClick(const Fingertip::Spot& spot);

 private:
  void Click(const Fingertip::Spot& spot, const char* button);

  Engine& _engine;
};
