#pragma once

#include <vector>

#include "Engine/Drawing/Renderer.h"

class ClipAnimation;

/// A copy of a piece that leaves its cell, into an open portal or past the end of a fan's row. The
/// piece itself is already at the other end. Shows the visible pictures of `body`; a figure, which
/// has none, is shown as `standIn`.
class PortalPassenger : public Component {
  FIELDS(Component, _body, _standIn)

 public:
  void Sink(const SceneObject& body, const Asset<Sprite>& standIn);
  void Drift(const SceneObject& body, const Asset<Sprite>& standIn, const Vector3& way,
             float seconds);

 private:
  void TakeOver(const SceneObject& body, const Asset<Sprite>& standIn);
  SpriteRenderer& Picture(std::size_t index);

  Ref<ClipAnimation> _body;
  Ref<SpriteRenderer> _standIn;
  std::vector<Ref<SpriteRenderer>> _pictures;
};
