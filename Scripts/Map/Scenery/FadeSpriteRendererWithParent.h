#pragma once

#include "Engine/Scene/SceneObject.h"

class SpriteRenderer;

/// Keeps a picture as transparent as another one.
class FadeSpriteRendererWithParent : public Component {
  FIELDS(Component, _sourceSpriteRenderer, _targetSpriteRenderer)

 public:
  /// Removes itself if either is missing.
  void Init(const Ref<SpriteRenderer>& source, const Ref<SpriteRenderer>& target);

 protected:
  void Tick() override;

 private:
  Ref<SpriteRenderer> _sourceSpriteRenderer, _targetSpriteRenderer;
  float _baseOpacity = 1;
};
