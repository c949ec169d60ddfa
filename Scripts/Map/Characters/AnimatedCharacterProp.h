#pragma once

#include <string>

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/SceneObject.h"

struct DialogSequenceEvent;

/// A thing with an animator that a character has at hand.
class AnimatedCharacterProp : public Component {
  FIELDS(Component, _animator)
  METHODS(EnableAnimatedProp, DisableAnimatedProp, SetAnimatedPropTrigger)

 public:
  void EnableAnimatedProp() { _animator->Object()->SetActive(true); }
  void DisableAnimatedProp() { _animator->Object()->SetActive(false); }
  void SetAnimatedPropTrigger(const std::string& trigger) { _animator->SetTrigger(trigger); }

 private:
  Ref<Animator> _animator;
};

/// A thing that animations show and hide. Can disappear when a scene begins.
class EnableCharacterProp : public Component {
  FIELDS(Component, _prop, _disableOnQuestStart)
  METHODS(EnableProp, DisableProp)

 public:
  void EnableProp() { _prop->SetActive(true); }
  void DisableProp() { _prop->SetActive(false); }

 protected:
  void OnCreated() override;

 private:
  void OnDialogSequence(const DialogSequenceEvent& event);

  Ref<SceneObject> _prop;
  bool _disableOnQuestStart = false;
};
