#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"

const CakeDecoratorEpisodeConfig* CakeDecoratorEventConfig::Find(int episodeIndex) const {
  return episodeIndex >= 0 && episodeIndex < Count() ? Episodes[episodeIndex].get() : nullptr;
}

const CakeDecoratorDessertConfig* CakeDecoratorEventConfig::Find(int episodeIndex,
                                                                 int dessertIndex) const {
  bool isThere = dessertIndex >= 0 && dessertIndex < CakesIn(episodeIndex);
  return isThere ? &Find(episodeIndex)->Desserts[dessertIndex] : nullptr;
}

int CakeDecoratorEventConfig::CakesIn(int episodeIndex) const {
  const CakeDecoratorEpisodeConfig* episode = Find(episodeIndex);
  return episode ? static_cast<int>(episode->Desserts.size()) : 0;
}

void CakeDecoratorEventConfig::Insert(const Episode& episode) {
  if (episode->DataId < 0) return;
  if (Count() <= episode->DataId) Episodes.resize(episode->DataId + 1);
  Episodes[episode->DataId] = episode;
}

int CakeDecoratorEventConfig::UnlockLevelId() const {
  const CakeDecoratorEpisodeConfig* first = Find(1);
  return first ? first->UnlockLevelId : -1;
}
