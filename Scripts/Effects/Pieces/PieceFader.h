#pragma once

#include "Engine/Animation/Motion.h"

class RendererGroup;

/// Lets a piece pulse or fade as a whole. It is solid again when it is hidden, so that it leaves
/// its pool as it should.
class PieceFader : public Component {
  FIELDS(Component)

 public:
  /// A light behind it shines through meanwhile, so that it does not look switched off.
  void Pulse();
  void FadeOut();
  /// Other motions of the piece go on.
  void Restore();

 protected:
  void OnCreated() override;
  void OnDeactivated() override { Restore(); }

 private:
  Ref<RendererGroup> _group;
  Ref<SceneObject> _light;
  Motion _fading;
};
