#pragma once

#include <string>

enum class BoardPieceType : int;

/// Bonus pieces as objectives of events.
namespace BonusObjectives {

/// "MATCH_FOUR_PIECE" for either rocket; empty if the piece is no bonus piece.
std::string NameOf(BoardPieceType type);
/// Bonus pieces count when they appear on the board, not when they are played.
bool IsBonus(const std::string& objective);

}  // namespace BonusObjectives
