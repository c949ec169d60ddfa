#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// A coloured streak that runs a fixed number of cells towards a side.
class BonusPieceTrail : public Component {
  FIELDS(Component, _maximumX, _maximumY)

 public:
  void Init(Side moveSide, BoardPieceColor color);

 private:
  int _maximumX = 9, _maximumY = 9;
};
