#pragma once

#include <string>

enum class BoardPieceType : int;

/// For the families that count bonus pieces.
namespace BonusObjectives {

/// "MATCH_FOUR_PIECE" for either rocket; empty for what is no bonus piece.
std::string NameOf(BoardPieceType type);
/// It is counted when it comes onto the board, not when it is played.
bool IsBonus(const std::string& objective);

}  // namespace BonusObjectives
