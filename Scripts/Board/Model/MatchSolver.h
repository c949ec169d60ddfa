#pragma once

#include "Scripts/Board/Model/MatchInfo.h"

class Board;

/// Finds what a tap would clear, and all moves. Draws from the level's stream for each rocket group
/// that shows no direction yet.
namespace MatchSolver {

/// Null if a tap on the piece is not a move.
MatchRef GetMatches(const Board& board, const Ref<BoardBaseObject>& obj);
/// One for each group and each cluster of bonus pieces, from the bottom left.
std::vector<BoardMoveData> GetPossibleMoves(const Board& board);
/// One of the lowest moves. None if the board has no move.
std::optional<BoardMoveData> GetRandomMove(const Board& board);

/// Lets each plain piece show the bonus that its group would make.
void UpdateRegularPieceSymbol(const Board& board, bool updateNonRegularPieces);
/// Makes bonus pieces glow that touch another one.
void UpdateBonusComboHints(const Board& board);

bool AreVerticalOrHorizontalNeighbors(const BoardBaseObject& p1, const BoardBaseObject& p2);

}  // namespace MatchSolver
