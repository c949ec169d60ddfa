#pragma once

#include <string>
#include <vector>

#include "Engine/Drawing/Renderer.h"

class ClipAnimation;

/// The likeness of a piece that leaves its cell, for an open portal or past the end of a fan's row,
/// while the piece itself is at the other end already.
class PortalPassenger : public Component {
  FIELDS(Component, _body, _standIn)

 public:
  /// Takes over the pictures that are seen on `body`; one without any, a figure, is shown as
  /// `standIn`.
  void Sink(const SceneObject& body, const Asset<Sprite>& standIn) {
    Leave(body, standIn, "Portal_Pass");
  }
  void Leave(const SceneObject& body, const Asset<Sprite>& standIn, const std::string& clip);

 private:
  SpriteRenderer& Picture(std::size_t index);

  Ref<ClipAnimation> _body;
  Ref<SpriteRenderer> _standIn;
  std::vector<Ref<SpriteRenderer>> _pictures;
};
