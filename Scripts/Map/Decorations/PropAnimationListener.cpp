#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/Map/Decorations/DecorationEvents.h"

/// Lets scripted scenes play the animator of anything on the map.
class PropAnimationListener : public Component {
  FIELDS(Component, _propName, _animator, _rebindAnimator)

  void OnActivated() override {
    Events::AddListenerWhileActive(this, &PropAnimationListener::OnPropAnimation);
  }

  void OnPropAnimation(const PropAnimationEvent& event) {
    if (!_animator) return;
    if (_rebindAnimator) _animator->Restart();
    if (event.propName != _propName) return;
    if (!event.animationBool.empty())
      _animator->SetBool(event.animationBool, event.setBool);
    else if (!event.animationTrigger.empty())
      _animator->SetTrigger(event.animationTrigger);
  }

  std::string _propName;
  Ref<Animator> _animator;
  bool _rebindAnimator = true;
};
REGISTER(PropAnimationListener)
