/*
 * Leads a figure through the points of _way in an endless routine, turning it towards each point
 * first.
 */
#include "Engine/Animation/Figure.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"

/// Walks its figure from place to place, round and round.
class Stroll : public Component {
  FIELDS(Component, _way, _speed)

 protected:
  void OnActivated() override { StartRoutine(&Stroll::Walk); }

 private:
  Task<> Walk() {
    for (std::size_t next = 0;; next = (next + 1) % _way.size()) {
      Vector3 to(_way[next]);
      Vector3 way = to - Object()->LocalPosition();
      Get<Figure>()->SetDirection(way.Flat());
      // Keeps the speed equal on all legs: 250 units at 100 take 2.5 seconds.
      co_await Motions::MoveLocalTo(Object(), to, way.Length() / _speed);
      // A leg without length, as with the single default point, could end at once, and the loop
      // would never let the frame finish.
      co_await NextFrame();
    }
  }

  std::vector<Vector2> _way{{0, 0}};
  float _speed = 100;
};
REGISTER(Stroll)
