#include "Engine/Input/MouseHand.h"

#include "Engine/App/Engine.h"
#include "Engine/Input/Mouse.h"

using Kind = WindowEvent::Kind;

static constexpr double OneFrame = 1.0 / 60;

void MouseHand::Point(const Fingertip::Spot& spot) {
  _engine.Report({.kind = Kind::FingerMove, .finger = Mouse::Pointer, .point = spot.Pixels()});
  _engine.RunFrame(OneFrame);
}

void MouseHand::RightClick(const Fingertip::Spot& spot) { Click(spot, Mouse::RightButton); }
void MouseHand::MiddleClick(const Fingertip::Spot& spot) { Click(spot, Mouse::MiddleButton); }

void MouseHand::Click(const Fingertip::Spot& spot, const char* button) {
  Point(spot);
  Vector2 point = spot.Pixels();
  for (Kind kind : {Kind::KeyDown, Kind::KeyUp}) {
    _engine.Report({.kind = kind, .point = point, .key = button});
    _engine.RunFrame(OneFrame);
  }
}
