#include "Scripts/CakeDecorator/DessertReference.h"

#include <algorithm>

#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"

namespace {

constexpr int CAKES_PER_EPISODE = 5;

}  // namespace

int DessertReference::EpisodeAgnosticDessertIndex() const {
  if (IsNone()) return -1;
  return DessertIndex + std::max(EpisodeIndex - 1, 0) * CAKES_PER_EPISODE;
}

int DessertReference::IndexForTexts() const {
  return EpisodeIndex < 1 ? 0 : std::max(EpisodeAgnosticDessertIndex(), 0);
}

int DessertReference::IndexForAssets(const CakeDecoratorEventConfig* config) const {
  if (EpisodeIndex < 1 || !config) return 0;
  int index = DessertIndex;
  for (int episode = 0; episode < EpisodeIndex; ++episode) index += config->CakesIn(episode);
  return index;
}
