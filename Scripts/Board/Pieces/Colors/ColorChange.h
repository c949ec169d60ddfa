#pragma once

#include <functional>

#include "Engine/Drawing/Renderer.h"
#include "Engine/Tasks/Task.h"

/// Shows how a piece takes a new colour. The new picture lies over the old one behind a mask, which
/// the piece's clip opens. Then the piece's own renderer takes the picture over.
class ColorChange : public Component {
  FIELDS(Component, _spriteRenderer, _maskSpriteRenderer, _updateSpriteDelay)

 public:
  /// Shows the picture at once, for a new life.
  void Show(Asset<Sprite> picture);
  /// `onChanged` is called when the piece's own renderer has the picture.
  void Begin(Asset<Sprite> picture, std::function<void()> onChanged = nullptr);
  /// Ends a running change at once.
  void Finish();
  bool IsChangingColor() const { return _maskSpriteRenderer->Object()->IsActive(); }

 private:
  Task<> UpdateSpriteAfterWait();

  Ref<SpriteRenderer> _spriteRenderer, _maskSpriteRenderer;
  float _updateSpriteDelay = 0;
  std::function<void()> _onChanged;
};
