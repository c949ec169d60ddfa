#pragma once

#include <vector>

#include "Engine/Drawing/Renderer.h"

class ClipAnimation;

/// The likeness of a piece that leaves its cell, into an open portal or past the end of a fan's
/// row, while the piece itself is at the other end already. It takes over the pictures that are
/// seen on `body`; one without any, a figure, is shown as `standIn`.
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
