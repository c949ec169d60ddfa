#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/BoardEvents.h"

REGISTER(MultiLayeredBlocker)

void MultiLayeredBlocker::InitPieceInfo(const BoardPieceInfo& info) {
  BoardBaseObject::InitPieceInfo(info);
  Info.IsMovable = Movable;
  Info.IsMatchable = Matchable;
}

void MultiLayeredBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(std::move(board), info, placeholder);
  _currentLayer = _originalLayerCount = Info.Layer;
}

Task<> MultiLayeredBlocker::Matched(bool isAdjacentMatch, float visualDelay,
                                    bool matchedByBooster) {
  if (IsDestroyed || (_matchedForThisTurn && !CanMultiMatchPerTurn())) co_return;
  _matchedForThisTurn = true;
  MatchedEffect(visualDelay);
  if (_currentLayer == 1)
    co_await RemoveLastLayer(visualDelay);
  else
    RemoveLayer(visualDelay);
  RaiseLayerRemoval();
  RaiseCollectionEvent(visualDelay);
}

void MultiLayeredBlocker::RemoveLayer(float visualDelay) {
  if (_currentLayer > 1) --_currentLayer;
}

Task<> MultiLayeredBlocker::RemoveLastLayer(float visualDelay) {
  _currentLayer = 0;
  return BoardBaseObject::Matched(false, visualDelay, false);
}

void MultiLayeredBlocker::RaiseCollectionEvent(float delay) { RaiseCollect({.Delay = delay}); }

void MultiLayeredBlocker::RaiseCollectOfBrokenLayer(float delay) const {
  std::string layer = std::to_string(std::max(_currentLayer + 1, 1));
  RaiseCollect({.Delay = delay, .SpecialId = _contentID + "_OBJ_" + layer, .SkipTween = true});
}
