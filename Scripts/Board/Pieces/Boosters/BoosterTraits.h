#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/PieceKinds.h"

class BoardBaseObject;

/// One kind of booster: a row of the table in `BoosterTraits.cpp`. The kind's name is also the id
/// of its item and picture, and of a breaker's template.
struct BoosterTraits {
  /// In the order of their numbers, without the unlimited kinds, which do the same as their limited
  /// twins.
  static std::span<const BoosterTraits> All();
  /// Null if the kind has no row.
  static const BoosterTraits* Find(BoosterType kind);

  /// Whether the player aims the booster. The board uses the others by itself.
  bool IsBreaker() const { return target; }

  BoosterType kind = BoosterType::INVALID;
  int firstLevel = 0;           ///< that offers it; 0 for one that is only granted
  const char* useLesson = "";   ///< the tutorial that guides its first use
  const char* giftLesson = "";  ///< the tutorial that gives some of it

  // Breakers.
  bool (*target)(BoardBaseObject& piece) = nullptr;  ///< whether it may be aimed there
  const char* effect = "";                           ///< its visual
  std::optional<float> startAboveButton;             ///< for a visual that flies in from the button

  // Other boosters: the bonus pieces that take the places of plain ones.
  std::vector<BoardPieceType> bonuses;
  BoardPieceColor bonusColor = BoardPieceColor::NoColor;
  bool bringsOne = false;             ///< only one of `bonuses`, drawn at random
  std::size_t plainPiecesNeeded = 0;  ///< with fewer it does not even try
};
