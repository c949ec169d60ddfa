#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"

#include <algorithm>

#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Sweets/LighthouseBlocker.h"

namespace {

using enum BoosterType;
using Constants::PreLevelBoosterUnlockLevels;

bool Anything(BoardBaseObject&) { return true; }

/// Leaves out what the booster would be wasted on.
bool Crackable(BoardBaseObject& piece) {
  auto* lighthouse = piece.As<LighthouseBlocker>();
  return piece.Info.Type != BoardPieceType::Collectible && !(lighthouse && lighthouse->IsOn);
}

bool FreeAndColored(BoardBaseObject& piece) {
  return BoardPieceUtilities::IsRegularColor(piece.Info.Color) && !piece.IsCaged &&
         BoardPieceUtilities::IsAffectByColorBreaker(piece.Info.Type);
}

const BoosterTraits Rows[] = {
    {.kind = SINGLE_BREAKER,
     .firstLevel = 9,
     .useLesson = "FTUE_Collapse_SingleBreakerBooster",
     .giftLesson = "FTUE_Explicit_Single_Breaker",
     .target = Crackable,
     .effect = Constants::SingleBreakerBoosterEffectName,
     .startAboveButton = 0.5f},
    {.kind = ROW_BREAKER,
     .firstLevel = 13,
     .useLesson = "FTUE_Collapse_RowBreakerBooster",
     .giftLesson = "FTUE_Explicit_Row_Breaker",
     .target = Anything,
     .effect = Constants::RowBreakerBoosterEffectName},
    {.kind = COLUMN_BREAKER,
     .firstLevel = 17,
     .useLesson = "FTUE_Collapse_ColumnBreakerBooster",
     .giftLesson = "FTUE_Explicit_Column_Breaker",
     .target = Anything,
     .effect = Constants::ColumnBreakerBoosterEffectName},
    {.kind = X_BREAKER,
     .firstLevel = 19,
     .useLesson = "FTUE_Collapse_XBreakerBooster",
     .giftLesson = "FTUE_Explicit_X_Breaker",
     .target = Anything,
     .effect = Constants::XBreakerBoosterEffectName},
    {.kind = COLOR_BREAKER,
     .firstLevel = 23,
     .useLesson = "FTUE_Collapse_ColorBreakerBooster",
     .giftLesson = "FTUE_Explicit_Color_Breaker",
     .target = FreeAndColored,
     .effect = Constants::ColorBreakerEffectName,
     .startAboveButton = 0.f},
    {.kind = MATCH5_RANDOM_REPLACEMENT,
     .firstLevel = PreLevelBoosterUnlockLevels[2],
     .useLesson = "FTUE_Collapse_PrelevelSprinkleBooster",
     .giftLesson = "FTUE_Explicit_Pre_Match5_Breaker",
     .bonuses = {BoardPieceType::MatchFive},
     .bonusColor = BoardPieceColor::Rainbow},
    {.kind = MATCHL_RANDOM_REPLACEMENT,
     .firstLevel = PreLevelBoosterUnlockLevels[1],
     .useLesson = "FTUE_Collapse_PrelevelLavaCakeBooster",
     .giftLesson = "FTUE_Explicit_Pre_MatchL_Breaker",
     .bonuses = {BoardPieceType::MatchL}},
    {.kind = MATCH4_RANDOM_REPLACEMENT,
     .firstLevel = PreLevelBoosterUnlockLevels[0],
     .useLesson = "FTUE_Collapse_PrelevelRocketBooster",
     .giftLesson = "FTUE_Explicit_Pre_Match4_Breaker",
     .bonuses = {BoardPieceType::HMatchFour, BoardPieceType::VMatchFour},
     .plainPiecesNeeded = 2},
    {.kind = MATCH4_RANDOM_REPLACEMENT_SINGLE,
     .bonuses = {BoardPieceType::HMatchFour, BoardPieceType::VMatchFour},
     .bringsOne = true,
     .plainPiecesNeeded = 2},
};

}  // namespace

std::span<const BoosterTraits> BoosterTraits::All() { return Rows; }

const BoosterTraits* BoosterTraits::Find(BoosterType kind) {
  auto row = std::ranges::find(Rows, kind, &BoosterTraits::kind);
  return row == std::end(Rows) ? nullptr : row;
}
