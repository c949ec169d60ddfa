#pragma once

#include "Engine/Animation/Motion.h"

class RendererGroup;

/// Lets a whole piece pulse or fade. A piece that is hidden becomes opaque again, for its next use.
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
