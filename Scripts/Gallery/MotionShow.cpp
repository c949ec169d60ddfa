/*
 * Plays one of eleven demonstrations on _actor whenever Play is called; _kind picks the motion.
 * Play first checks that the actor is at rest, then measures everything from where it stands. Most
 * kinds undo themselves with PingPong(1), while Sequence travels home by its own last step and
 * Count ends at its last number.
 */
#include <cmath>

#include "Engine/Animation/Motion.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"

/// Plays one kind of motion on its actor.
class MotionShow : public Component {
 public:
  INNER_ENUM(Kind, Move, Path, Turn, Grow, Widen, Tint, Fade, Fill, Count, Punch, Sequence)

 private:
  FIELDS(Component, _kind, _actor, _easing)
  METHODS(Play)

 public:
  void Play() {
    // A second start in mid-motion would take a halfway place as home, and the actor would drift
    // from where it began.
    if (Motions::AnyOf(_actor)) return;
    const Vector3 home = _actor->LocalPosition(), aside(home.x + 230, home.y);
    switch (_kind) {
      case Kind::Move:
        Motions::MoveLocalTo(_actor, aside, 0.8f).Ease(_easing).PingPong(1);
        break;
      case Kind::Path:
        // The two middle points lie 160 above the ends, so the actor leaves straight upwards. With
        // home at (0, 0) the points are (0, 0), (0, 160), (230, 160) and (230, 0).
        Motions::MoveLocalAlong(
            _actor, BezierPath({home, home + Vector3(0, 160), aside + Vector3(0, 160), aside}), 1)
            .Ease(_easing)
            .PingPong(1);
        break;
      case Kind::Turn:
        Motions::RotateLocalTo(_actor, {0, 0, 180}, 0.8f).Ease(_easing).PingPong(1);
        break;
      case Kind::Grow:
        Motions::ScaleTo(_actor, {1.5f, 1.5f, 1}, 0.5f).Ease(_easing).PingPong(1);
        break;
      case Kind::Widen:
        Motions::SizeTo(_actor, {330, 120}, 0.6f).Ease(_easing).PingPong(1);
        break;
      case Kind::Tint:
        Motions::ColorTo(_actor, Color::Hex(0xFF3355), 0.6f).Ease(_easing).PingPong(1);
        break;
      case Kind::Fade:
        Motions::FadeTo(_actor, 0, 0.6f).Ease(_easing).PingPong(1);
        break;
      case Kind::Fill:
        Motions::FillTo(_actor, 0, 0.8f).Ease(_easing).PingPong(1);
        break;
      case Kind::Count:
        // The text is looked up once and captured by the callback. Rounding first lets 1224.6
        // appear as 1225.
        Motions::Number(_actor, 0, 2450, 1.2f, [text = _actor->Get<Text>()](float coins) {
          text->SetText(Format("{0:0}", std::round(coins)));
        }).Ease(_easing);
        break;
      case Kind::Punch:
        Motions::PunchScale(_actor, {0.3f, 0.3f}, 0.6f);
        break;
      case Kind::Sequence:
        // The steps are lambdas so that a motion can be built when its turn comes: the way home
        // has to begin at aside, not here. They copy home and aside, which are locals of Play.
        MotionSequence()
            .Then([this, aside] { return Motions::MoveLocalTo(_actor, aside, 0.5f).Ease(_easing); })
            .Together([this] { return Motions::RotateLocalTo(_actor, {0, 0, -180}, 0.5f); })
            .Then([this] { return Motions::PunchScale(_actor, {0.3f, 0.3f}, 0.4f); })
            .Wait(0.2f)
            .Then([this, home] { return Motions::MoveLocalTo(_actor, home, 0.5f).Ease(_easing); })
            .Together([this] { return Motions::RotateLocalTo(_actor, {0, 0, 0}, 0.5f); })
            .Run(_actor);
        break;
    }
  }

 private:
  Kind _kind = Kind::Move;
  Ref<SceneObject> _actor;
  // Punch does not use it, nor do the turns and the punch inside Sequence.
  Easing _easing = Easing::InOutQuad;
};
REGISTER(MotionShow)
