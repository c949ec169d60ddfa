#pragma once

#include <vector>

#include "Engine/Drawing/Particles.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// A burst of droplets, all with the picture of one colour.
class ColorImprintBurstEffect : public Component {
  FIELDS(Component, _droplets, _tiles)

 public:
  void Init(BoardPieceColor color) { SetColor(color); }
  /// Red stands in for all but the six regular colours.
  void SetColor(BoardPieceColor color);

 private:
  std::vector<Ref<Particles>> _droplets;
  std::vector<Asset<Sprite>> _tiles;  // in rainbow order, from red to purple
};
