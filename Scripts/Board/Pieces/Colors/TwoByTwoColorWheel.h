#pragma once

#include <map>

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

/// The great colour wheel. Needs two hits of each of its colours, one per turn, then wipes the
/// board.
class TwoByTwoColorWheel : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _colors, _lamps, _boardWipeEffectDelay, _boardWipeEffectName)

 public:
  static constexpr int LAYERS_PER_COLOR = 2;

  using MultiPartBlocker::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// Counts as a hit of any colour that is still missing.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  Task<> Matched(BoardPieceColor color, float visualDelay) override;

  bool Misses(BoardPieceColor color) const { return _colorMatches.contains(color); }

 protected:
  int LayersOf(const BoardPieceInfo& info) const override;
  void MatchedEffect(float delay) override;
  Task<> RemoveLastLayer(float visualDelay) override;

 private:
  void ShowLamp(BoardPieceColor color, int hits, float delay);
  Task<> BoardWipeEffect(float delay);

  std::vector<BoardPieceColor> _colors;
  std::vector<Ref<SceneObject>> _lamps;  // named after colour and hit: "Blue_2"
  float _boardWipeEffectDelay = 0;
  std::string _boardWipeEffectName;
  std::map<BoardPieceColor, int> _colorMatches;  // the hits of each colour that is still missing
};
