#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Session/BoardEvents.h"

REGISTER(MultiLayeredBlocker)

void MultiLayeredBlocker::InitPieceInfo(const BoardPieceInfo& info) {
  BoardBaseObject::InitPieceInfo(info);
  Info.IsMovable = Movable;
  Info.IsMatchable = Matchable;
}

void MultiLayeredBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(std::move(board), info, placeholder);
  _currentLayer = _originalLayerCount = LayersOf(Info);
  auto pictures = std::ssize(_layerSprites._layerEntries);
  if (pictures > 0 && (_currentLayer < 1 || _currentLayer > pictures))
    DebugLog::LogWarning(Format("{0} has no picture of {1} layers", _contentID, _currentLayer));
  ShowLayersLeft(_currentLayer);
}

void MultiLayeredBlocker::ShowLayersLeft(int layers) {
  int pictures = static_cast<int>(_layerSprites._layerEntries.size());
  _layerSprites.UpdateLayerSprite(std::min(std::max(layers, 1), pictures));
}

void MultiLayeredBlocker::MatchedEffect(float delay) {
  PlayStages({.layers = _currentLayer, .delay = delay, .color = Info.Color});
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
