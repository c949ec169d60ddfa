#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Data/Enum.h"
#include "Engine/Scene/SceneObject.h"

class Animator;
class ExitAnimationGroup;
struct DialogSequenceEvent;

/// The effect that a spot of a model gets for as long as it stands.
ENUM(PropEffect, SparkleSingle = 0, Custom = 1000)

/// A spot of a model that gets an effect.
struct VFXNode {
  Ref<SceneObject> node;
  float delay = 0;      ///< seconds before an intro's sparkle
  float startSize = 0;  ///< of that sparkle
  PropEffect effect = PropEffect::SparkleSingle;
  std::string customEffect;  ///< its content id, if the effect is `Custom`
  RECORD(node, delay, startSize, effect, customEffect)
};

/// The root of a model that a decoration shows: comes in with a drop or its animator and with
/// sparkles, and plays what scripted scenes ask of it.
class CustomProp : public Component {
  FIELDS(Component, _animator, _animationPivot, _disableAnimator, _exitGroup, mainVFXParent,
         mainVFXName, vFXNodes, ambientVFXNodes)

 public:
  void Init(bool playAnimation);
  void RefreshAnimation(bool playAnimation);
  /// Where it stands already.
  void Hop();
  void SetupVFX();
  void TriggerAnimation(const std::string& trigger);
  void SetAnimationBool(const std::string& name, bool value);
  void Exit();
  /// None, after a warning, for an effect that does not exist.
  Asset<Template> GetEffect(PropEffect effect, const std::string& customEffect) const;

  Ref<SceneObject> mainVFXParent;  ///< the model itself if none is given
  std::string mainVFXName;         ///< content id of its great effect; may be empty
  std::vector<VFXNode> vFXNodes, ambientVFXNodes;

 private:
  void AddAmbientEffects();
  Task<> Sparkle(VFXNode node);
  void OnDialogSequence(const DialogSequenceEvent& event);

  Ref<Animator> _animator;
  Ref<SceneObject> _animationPivot;  // drops in where there is no animator
  bool _disableAnimator = true;      // while it plays nothing
  Ref<ExitAnimationGroup> _exitGroup;
  Ref<SceneObject> _introVFX;
};
