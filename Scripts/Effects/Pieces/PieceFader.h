#pragma once

#include "Engine/Animation/Motion.h"

class RendererGroup;

/// Lets a piece pulse or fade as a whole. It is solid again when it is hidden, so that it leaves
/// its pool as it should.
class PieceFader : public Component {
  FIELDS(Component)

 public:
  void Pulse();
  void FadeOut();
  /// Other motions of the piece go on.
  void Restore();

 protected:
  void OnCreated() override;
  void OnDeactivated() override { Restore(); }

 private:
  Ref<RendererGroup> _group;
  Motion _fading;
};
