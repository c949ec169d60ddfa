#pragma once

#include <string>

#include "Engine/Animation/Animator.h"
#include "Scripts/UI/Framework/PopupController.h"

/// The animated lesson about orders. Its clip says when the hand taps and when the player can
/// continue.
class AnimatedTeamEventFTUE : public Component {
  FIELDS(Component, handAnimator, handStartState, okButton)
  METHODS(PlayHandAnimation, DisableHand, EnableButton)

 public:
  void PlayHandAnimation();
  void DisableHand();
  void EnableButton() { okButton->SetActive(true); }

 private:
  Ref<Animator> handAnimator;  // on the picture of the hand
  std::string handStartState;
  Ref<SceneObject> okButton;
};

/// Shows the lesson about orders.
class AnimatedTeamEventFTUEPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(OnConfirm)

 public:
  void OnConfirm() { OnCancel(); }
};
