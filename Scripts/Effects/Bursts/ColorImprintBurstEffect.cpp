#include "Scripts/Effects/Bursts/ColorImprintBurstEffect.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(ColorImprintBurstEffect)

void ColorImprintBurstEffect::SetColor(BoardPieceColor color) {
  using enum BoardPieceColor;
  constexpr BoardPieceColor Order[] = {Red, Orange, Yellow, Green, Blue, Purple};
  std::size_t tile = (std::ranges::find(Order, color) - Order) % std::size(Order);
  if (tile >= _tiles.size()) return;
  for (const Ref<Particles>& droplets : _droplets) droplets->OwnData().sprites = {_tiles[tile]};
}
