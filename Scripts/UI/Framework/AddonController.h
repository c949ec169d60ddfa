#pragma once

#include <string>

#include "Engine/Animation/Animator.h"
#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Scripts/UI/Framework/StateBehaviorHooks.h"

/// Base of small parts with an animator: tips, badges, cards.
class AddonController : public InteractableUIElement, public StateBehaviorHooks {
  FIELDS(InteractableUIElement, _animator)

 protected:
  const Ref<Animator>& GetAnimator() const { return _animator; }

 private:
  Ref<Animator> _animator;
};
