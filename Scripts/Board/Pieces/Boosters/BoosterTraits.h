#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/PieceKinds.h"

class BoardBaseObject;

/// All that the game's rooms know of one kind of booster: a row of the one table of kinds. Its name
/// says the rest: it is the id of its item and picture, and of a breaker's template.
struct BoosterTraits {
  /// In the order of their numbers, without the unlimited ones, which do what their twins do.
  static std::span<const BoosterTraits> All();
  /// Null for what has no row.
  static const BoosterTraits* Find(BoosterType kind);

  /// The player aims it; the board uses the others by itself.
  bool IsBreaker() const { return target; }

  BoosterType kind = BoosterType::INVALID;
  int firstLevel = 0;           ///< that offers it; 0 for one that is only granted
  const char* useLesson = "";   ///< the tutorial that guides its first use
  const char* giftLesson = "";  ///< the one that gives some of it

  // A breaker.
  bool (*target)(BoardBaseObject& piece) = nullptr;  ///< whether it may be aimed at that
  const char* effect = "";                           ///< its visual
  std::optional<float> startAboveButton;             ///< for a visual that flies in from there

  // Any other brings bonus pieces, which take the places of plain ones.
  std::vector<BoardPieceType> bonuses;
  BoardPieceColor bonusColor = BoardPieceColor::NoColor;
  bool bringsOne = false;             ///< of the bonuses, drawn by chance
  std::size_t plainPiecesNeeded = 0;  ///< with fewer it does not even try
};
