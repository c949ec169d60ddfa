#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Directions.h"

/// Draws the frame around the visible cells of the running board, in pieces for their quarters.
class BoardFrameController : public Component {
  FIELDS(Component)

 public:
  void SetupBoardFrames();
  void DestroyBoardFrames();

  /// The frame pieces of one visible cell. `isEmpty` tells where it has no visible neighbour.
  static std::vector<std::string> ChooseFramePieces(const std::function<bool(Side)>& isEmpty);

 private:
  void CreateFramePieces(const std::vector<std::string>& names, const Ref<SceneObject>& parent);

  std::vector<Ref<SceneObject>> _frameObjects;
};
