#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Session/Pools/BoardSpriteCachers.h"

/// Base of blockers that lose one layer with each move that hits them.
class MultiLayeredBlocker : public BoardBaseObject, public IMultiLayerMatched {
  FIELDS(BoardBaseObject, Movable, Matchable, _layerSprites)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// Counts every layer.
  void RaiseCollectionEvent(float delay) override;

  int CurrentLayer() const { return _currentLayer; }
  int OriginalLayerCount() const { return _originalLayerCount; }
  bool MatchedThisTurn() const override { return _matchedForThisTurn; }
  bool CanMultiMatchPerTurn() const override { return false; }
  bool CanMatch() const override { return true; }

 protected:
  void InitPieceInfo(const BoardPieceInfo& info) override;
  /// The layers at the start. Some kinds use `Layer` for something else.
  virtual int LayersOf(const BoardPieceInfo& info) const { return info.Layer; }

  // The steps of a hit. `_currentLayer` still has its old value when each begins.
  /// Plays the template's stages.
  virtual void MatchedEffect(float delay);
  virtual void RemoveLayer(float visualDelay);
  virtual Task<> RemoveLastLayer(float visualDelay);
  /// Shows the nearest picture of `_layerSprites`.
  void ShowLayersLeft(int layers) override;
  /// Counts the layer that has just broken, with the picture of that layer.
  void RaiseCollectOfBrokenLayer(float delay) const;

  bool Movable = false, Matchable = false;  ///< override the level's values
  BoardLayerSpriteCacher _layerSprites;
  int _currentLayer = 0, _originalLayerCount = 0;
};
