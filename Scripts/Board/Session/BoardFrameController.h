#pragma once

#include "Engine/Scene/SceneObject.h"

/// Draws the frame around the visible cells of the running board.
class BoardFrameController : public Component {
  FIELDS(Component)

 public:
  void SetupBoardFrames();
  void DestroyBoardFrames();
};
