#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Data/Enum.h"
#include "Engine/Scene/SceneObject.h"

class Animator;
class ExitAnimationGroup;
struct DialogSequenceEvent;

/// The effect at a spot of a model, for as long as the model stands.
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

/// The root of a decoration's model. It arrives with a drop or its animator and with sparkles, and
/// plays what scripted scenes ask for.
class CustomProp : public Component {
  FIELDS(Component, _animator, _animationPivot, _disableAnimator, _exitGroup, mainVFXParent,
         mainVFXName, vFXNodes, ambientVFXNodes)

 public:
  void Init(bool playAnimation);
  void RefreshAnimation(bool playAnimation);
  void Hop();
  void SetupVFX();
  void TriggerAnimation(const std::string& trigger);
  void SetAnimationBool(const std::string& name, bool value);
  void Exit();
  /// None, with a warning, if there is no such effect.
  Asset<Template> GetEffect(PropEffect effect, const std::string& customEffect) const;

  Ref<SceneObject> mainVFXParent;  ///< the model itself if none is given
  std::string mainVFXName;         ///< content id of its great effect; may be empty
  std::vector<VFXNode> vFXNodes, ambientVFXNodes;

 private:
  void AddAmbientEffects();
  Task<> Sparkle(VFXNode node);
  void OnDialogSequence(const DialogSequenceEvent& event);

  Ref<Animator> _animator;
  Ref<SceneObject> _animationPivot;  // drops in if there is no animator
  bool _disableAnimator = true;      // while it plays nothing
  Ref<ExitAnimationGroup> _exitGroup;
  Ref<SceneObject> _introVFX;
};
