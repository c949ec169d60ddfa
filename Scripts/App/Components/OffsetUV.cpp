#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Time/Clock.h"

/// Lets a picture run endlessly through its place: water, a moving sky.
class OffsetUV : public Component {
  FIELDS(Component, _renderer, _scrollSpeed)

 protected:
  void OnStarted() override {
    if (_renderer) _renderer->OwnMaterial();
  }
  void Tick() override {
    if (!_renderer) return;
    Vector2& offset = _renderer->OwnMaterial().offset;
    offset += _scrollSpeed * Clock::Delta();
    if (offset.x >= 1) offset.x -= 1;
    if (offset.y >= 1) offset.y -= 1;
  }

 private:
  Ref<SpriteRenderer> _renderer;
  Vector2 _scrollSpeed;  // in parts of the picture a second
};
REGISTER(OffsetUV)
