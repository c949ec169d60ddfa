#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"

namespace {

/// Plays an animation of the figure while the state lasts. One that plays once sets the trigger
/// "poseEnd" at its end. With a speed, it keeps pace with the walk, so that no foot slides. A
/// raised figure has no shadow on the ground.
class FigureState : public StateBehaviour {
  FIELDS(StateBehaviour, _animation, _once, _speed, _isRaised)

  void OnStateEnter(Animator& animator) override {
    _figure = animator.Object()->GetBelow<Figure>(true);
    if (!_figure) return;
    if (Ref<SceneObject> shadow = animator.Object()->Find("../../Shadow"))
      shadow->SetActive(!_isRaised);
    Figure::Call onEnd;
    if (_once) onEnd = [own = Ref(&animator)] { own->SetTrigger("poseEnd"); };
    animator.ResetTrigger("poseEnd");
    _figure->Play(_animation, !_once, onEnd);
  }
  void OnStateUpdate(Animator& animator, float) override {
    if (_figure && _speed > 0) _figure->SetTimeScale(animator.GetFloat("forward") / _speed);
  }
  void OnStateExit(Animator&) override {
    if (_figure) _figure->SetTimeScale(1);
  }

  std::string _animation;
  bool _once = false;
  bool _isRaised = false;
  float _speed = 0;  // the walking speed at which the animation plays unchanged
  Ref<Figure> _figure;
};
REGISTER(FigureState)

}  // namespace
