#pragma once

#include "Scripts/Board/Model/MatchInfo.h"

class Board;

/// Finds what a tap would clear, and which taps there are. Every search that meets a rocket group
/// whose symbol shows no direction yet takes a number from the level's stream.
namespace MatchSolver {

/// None when a tap on the piece is no move.
MatchRef GetMatches(const Board& board, const Ref<BoardBaseObject>& obj);
/// One for each group and each cluster of bonus pieces, from the bottom left.
std::vector<BoardMoveData> GetPossibleMoves(const Board& board);
/// One of the lowest moves; none when the board has none.
std::optional<BoardMoveData> GetRandomMove(const Board& board);

/// Lets each plain piece show the bonus that its group would make.
void UpdateRegularPieceSymbol(const Board& board, bool updateNonRegularPieces);
/// Lets bonus pieces glow that touch another.
void UpdateBonusComboHints(const Board& board);

bool AreVerticalOrHorizontalNeighbors(const BoardBaseObject& p1, const BoardBaseObject& p2);

}  // namespace MatchSolver
