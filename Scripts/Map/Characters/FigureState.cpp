#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"

namespace {

/// Has the figure play an animation for as long as the state lasts; one that plays once tells its
/// end with the trigger "poseEnd". With a speed it goes as fast as the walk is, so that no foot
/// slides. Who lies or sits on something has no shadow on the ground.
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
  float _speed = 0;  // of a walk at which the animation plays as it was made
  Ref<Figure> _figure;
};
REGISTER(FigureState)

}  // namespace
