#pragma once

#include "Engine/Animation/Motion.h"

class RendererGroup;

/// Lets a whole piece pulse or fade. Restores it when it is hidden, so that it leaves its pool
/// opaque.
class PieceFader : public Component {
  FIELDS(Component)

 public:
  /// Adds a light behind the piece, so that it does not look switched off.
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
