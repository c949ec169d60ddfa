// The combos of BonusComboPiece that are made of rockets and bombs.

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Bonuses/BonusComboPiece.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Effects/Manager/VFXManager.h"

using namespace BonusMatchUtils;
using namespace Constants;
using enum BoardPieceType;

namespace {

constexpr int TwoBombsRadius = 5, TwoBombsRippleRadius = 3;
/// The pieces around two bombs shake this long before the blast breaks the first of them.
constexpr float TwoBombsRippleLead = 0.25f;

}  // namespace

Task<float> BonusComboPiece::TwoMatchFour() {
  constexpr float start = BonusComboTwoRocketsDuration;
  Ref<VFXManager> effects = VFXManager::Instance();
  effects->InitBonusPieceComboCenter(
      _centerPosition, _originContentIds,
      Format("Combo_RocketRocket_{0}_{1}", IsSecondOfPair() ? "Right" : "Left",
             _isHorizontalMatch ? "Horizontal" : "Vertical"),
      start, Quaternion::Euler(0, 0, _isHorizontalMatch ? 0 : -90));
  for (Direction direction : {Direction::Left, Direction::Up})
    effects->InitLineBreakerEffect(LineBreakerEffectName, direction, Position(), start,
                                   "StraightSplit");
  PlaySound(AudioIdentifier::BONUS_COMBO);

  SlotList cross = AimAlong(HMatchFour, 0);
  for (const Ref<Slot>& slot : AimAlong(VMatchFour, 0)) cross.Add(slot);
  float length = start + RocketDuration;
  co_await HitCells({.slots = cross,
                     .lockDuration = length,
                     .delay = AtRocketSpeed(Position(), start),
                     .together = true});
  co_return length;
}

Task<float> BonusComboPiece::TwoMatchL() {
  constexpr float blast = BonusComboTwoBombsExplosionDelay;
  Reach reach;
  GameBoard->GetAoE(Info.Row, Info.Column, TwoBombsRadius, reach.pieces, &reach.slots,
                    TwoBombsRippleRadius, &reach.ripplePieces);

  Ref<VFXManager> effects = VFXManager::Instance();
  effects->InitBombBombEffect(
      _centerPosition, _originContentIds,
      Format("Combo_{0}_BombBomb_{1}", _isHorizontalMatch ? "H" : "V", SideLetter()),
      BonusComboTwoBombsDuration);
  effects->InitAoe3Explosion(Position(), PositionsOf(reach.slots), blast, true, reach.ripplePieces,
                             this, TwoBombsRadius, blast - TwoBombsRippleLead);
  PlaySound(AudioIdentifier::LAVA_X_LAVA);

  co_await HitCells({.slots = reach.slots,
                     .lockDuration = BonusComboTwoBombsDuration - 1,
                     .delay = InRings({Info.Row, Info.Column}, blast, AOE3ExplosionDuration / 10),
                     .together = true});
  co_return blast;
}

Task<float> BonusComboPiece::MatchFourAndL() {
  constexpr float start = BonusComboRocketBombDuration;
  bool isBombFirst = !_originContentIds.empty() && _originContentIds[0] == BombObjective;
  std::vector<std::pair<Vector3, bool>> linesBeside;
  for (auto [rows, columns] : {BoardCoordinates{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) {
    if (GameBoard->Contains(Info.Row + rows, Info.Column + columns))
      linesBeside.emplace_back(Position() + Vector3(columns, rows), rows != 0);
  }

  Ref<VFXManager> effects = VFXManager::Instance();
  effects->InitBonusPieceComboCenter(_centerPosition, _originContentIds,
                                     Format("Combo_{0}_{1}_{2}", _isHorizontalMatch ? "H" : "V",
                                            isBombFirst ? "BombRock" : "RockBomb", SideLetter()),
                                     start);
  effects->Init3X3Trails(Position(), linesBeside, start, BonusComboSecondEffectDelay,
                         _isHorizontalMatch);
  PlaySound(AudioIdentifier::BONUS_COMBO);

  SlotList first = AimAlong(HMatchFour, 1), second = AimAlong(VMatchFour, 1);
  if (!_isHorizontalMatch) std::swap(first, second);
  auto sweep = [&](const SlotList& slots, float later) {
    return HitCells({.slots = slots,
                     .lockDuration = start + BonusComboSecondEffectDelay + RocketDuration,
                     .delay = AtRocketSpeed(Position(), start + BonusRocketStartDelay + later),
                     .together = true});
  };
  Task<> firstSweep = sweep(first, 0);
  co_await All(firstSweep, sweep(second, BonusComboSecondEffectDelay));
  co_return start;
}

SlotList BonusComboPiece::AimAlong(BoardPieceType line, int beside) const {
  Reach reach;
  auto addLine = [&](int offset) {
    if (line == HMatchFour)
      GameBoard->GetEntireRow(Info.Row + offset, Info.Column, reach.pieces, &reach.slots);
    else
      GameBoard->GetEntireColumn(Info.Row, Info.Column + offset, reach.pieces, &reach.slots);
  };
  addLine(0);
  for (int offset = 1; offset <= beside; offset++) {
    addLine(-offset);
    addLine(offset);
  }
  for (const Ref<BoardBaseObject>& piece : reach.pieces) TurnIfAlong(piece, line);
  return reach.slots;
}
