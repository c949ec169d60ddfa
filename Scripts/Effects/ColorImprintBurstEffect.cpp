#include "Scripts/Effects/ColorImprintBurstEffect.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(ColorImprintBurstEffect)

void ColorImprintBurstEffect::SetColor(BoardPieceColor color) {
  using enum BoardPieceColor;
  constexpr BoardPieceColor kOrder[] = {Red, Orange, Yellow, Green, Blue, Purple};
  std::size_t tile = (std::ranges::find(kOrder, color) - kOrder) % std::size(kOrder);
  if (tile >= _tiles.size()) return;
  for (const Ref<Particles>& droplets : _droplets) droplets->OwnData().sprites = {_tiles[tile]};
}
