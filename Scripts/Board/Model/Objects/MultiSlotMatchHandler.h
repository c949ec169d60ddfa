#pragma once

#include <vector>

#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/UniqueList.h"

/// Counts the hits on each cell of a large piece, at most one per cell and turn.
class MultiSlotMatchHandler : public IMultiSlotMatched {
 public:
  struct MatchComponent : IMultiLayerMatched {
    MatchComponent(int row, int column) : Row(row), Column(column) {}
    bool MatchedThisTurn() const override { return matchedForThisTurn; }
    bool CanMultiMatchPerTurn() const override { return false; }
    bool CanMatch() const override { return enabledMatches && !matchedForThisTurn; }

    int Row, Column;
    int MatchCount = 0;
    bool enabledMatches = true, matchedForThisTurn = false;
  };

  explicit MultiSlotMatchHandler(const Slots& occupiedSlots = {});

  /// Whether the hit counts.
  bool Matched(int row, int column);
  bool CanMatchAtSlot(int row, int column) const override;
  void EnableMatches(int row, int column, bool enable);
  int GetMatchCount(int row, int column) const;
  int GetTotalMatchCount() const;
  void OnMatchingTurnEnd();

 private:
  /// Null for a cell of another piece.
  const MatchComponent* Find(int row, int column) const;
  MatchComponent* Find(int row, int column);

  std::vector<MatchComponent> _matchComponents;
};
