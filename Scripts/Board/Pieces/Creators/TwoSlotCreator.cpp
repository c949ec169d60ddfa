#include "Scripts/Board/Pieces/Creators/TwoSlotCreator.h"

#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Session/BoardManager.h"

void TwoSlotCreator::BonusEffect(float delay) {
  PlayStages({.on = "Throw", .layers = _currentLayer, .delay = delay, .color = Info.Color});
  BoardManager::Instance()->AddPieceToCreate({.originPosition = _gemCreateLocator->Position(),
                                              .Info = Product(),
                                              .Count = 3,
                                              .Delay = delay + _gemCreateDelay});
}

Task<> TwoSlotCreator::RemoveLastLayer(float visualDelay) {
  _currentLayer = LayersOfARound();
  DelayCall([this] { ShowLayersLeft(LayersOfARound()); }, visualDelay + _gemCreateDelay);
  return DoneTask();
}
