#include "Scripts/Board/Model/Bonuses/BonusPiece.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Bonuses/BonusComboPiece.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/FallLook.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(BonusPiece)

using namespace BonusMatchUtils;
using namespace Constants;
using enum BoardPieceType;

namespace {

constexpr int BombRadius = 3, BombRippleRadius = 3;
constexpr const char* ComboHintGlow = "Pfx_GB_Bonus_Piece_Glow";

/// A rocket that was turned twice fires the way it first lay.
const char* TurningSplit(bool looksHorizontal, BoardPieceType line) {
  if (looksHorizontal == (line == HMatchFour)) return "BackSplit";
  return looksHorizontal ? "RightSplit" : "LeftSplit";
}

}  // namespace

const float BonusPiece::RocketDuration =
    VisibleBoardRowCount / RocketMatchSpeed + BonusTrailFreezeDuration;

BonusPiece::Reach BonusPiece::GetAffected(const BoardPieceInfo& info, const Board& board) {
  Reach reach;
  if (info.Type == HMatchFour)
    board.GetEntireRow(info.Row, info.Column, reach.pieces, &reach.slots);
  else if (info.Type == VMatchFour)
    board.GetEntireColumn(info.Row, info.Column, reach.pieces, &reach.slots);
  else if (info.Type == MatchL)
    board.GetAoE(info.Row, info.Column, BombRadius, reach.pieces, &reach.slots, BombRippleRadius,
                 &reach.ripplePieces);
  return reach;
}

void BonusPiece::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(board, info, placeholder);
  SpecialObjectiveName.clear();
  FlipDirectionWhenMatched = false;
  _isPieceMatched = false;
  if (Info.Type == MatchFive) {
    _contentID = BoardPieceUtilities::GetRainbowPieceID(MatchFive, Info.SecondaryColor);
    _sprites.UpdateSpriteRenderers(Info.SecondaryColor);
  }
  ShowSprite(true);
}

std::string BonusPiece::GetObjectiveName() const {
  switch (Info.Type) {
    case HMatchFour:
    case VMatchFour:
      return RocketObjective;
    case MatchL:
      return BombObjective;
    case MatchFive:
      return ColorBonusObjective;
    case MatchSix:
      return "MATCH_SIX_PIECE";
    default:
      return {};
  }
}

Task<> BonusPiece::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (IsDestroyed || _isPieceMatched || !GameBoard) co_return;
  _isPieceMatched = true;
  // The pool may reuse this object before its chain is over.
  Ref<Board> board = GameBoard;
  ObjectInfo cell = Info;
  co_await BoardBaseObject::Matched(false, visualDelay, false);
  RaiseCollectionEvent(visualDelay);
  co_await BonusEffect(visualDelay);
  co_await HitBehind(board, cell, visualDelay);
}

void BonusPiece::DestroyPiece(float delay) {
  // The position in the rules, because hits are timed from it. The picture lags during a fall.
  if (!IsDestroyed) _lastPosition = Get<FallLook>()->Position();
  BoardBaseObject::DestroyPiece(delay);
}

Task<> BonusPiece::BonusEffect(float delay) {
  switch (Info.Type) {
    case HMatchFour:
    case VMatchFour:
      return FireRocket(delay);
    case MatchL:
      return FireBomb(delay);
    case MatchFive:
      return FireColorBonus(delay);
    case MatchSix:  // clears no cells
      VFXManager::Instance()->InitTransformationFlash(Position(), delay);
      return DoneTask();
    default:
      return DoneTask();
  }
}

Task<> BonusPiece::FireRocket(float delay) {
  bool isTurned = FlipDirectionWhenMatched;
  // The effect starts from the rocket's picture, which is not turned.
  bool looksHorizontal = _contentID == "H_MATCH_FOUR_PIECE";
  const char* trigger = isTurned ? TurningSplit(looksHorizontal, Info.Type) : "StraightSplit";
  VFXManager::Instance()->InitLineBreakerEffect(LineBreakerEffectName,
                                                looksHorizontal ? Direction::Left : Direction::Up,
                                                Position(), delay, trigger);
  float start = delay + BonusRocketStartDelay + (isTurned ? BonusRocketFlipDuration : 0);
  return HitCells({.slots = GetAffected(Info, *GameBoard).slots,
                   .lockDuration = delay + RocketDuration,
                   .delay = AtRocketSpeed(Position(), start),
                   .beforeHit = [board = GameBoard, line = Info.Type](const Slot& slot) {
                     TurnIfAlong(board->GetPiece(slot), line);
                   }});
}

Task<> BonusPiece::FireBomb(float delay) {
  Reach reach = GetAffected(Info, *GameBoard);
  VFXManager::Instance()->InitAoe3Explosion(Position(), PositionsOf(reach.slots), delay, true,
                                            reach.ripplePieces, this, BombRadius, delay);
  return HitCells({.slots = reach.slots,
                   .lockDuration = delay + AOE3ExplosionDuration,
                   .delay = InRings({Info.Row, Info.Column}, delay, AOE3ExplosionDuration / 4)});
}

Task<> BonusPiece::FireColorBonus(float delay) {
  Ref<BonusComboPiece> combo = BoardManager::Instance()->CreateBonusComboPiece(
      Info, Info, ComboMatchType::Regular | ComboMatchType::MatchFive, false, _contentID, {},
      false);
  if (!combo) return DoneTask();
  combo->SkipEffects = SkipEffects;
  ShowSprite(false);  // the combo piece looks the same
  return combo->Matched(false, delay, false);
}

void BonusPiece::TurnIfAlong(const Ref<BoardBaseObject>& piece, BoardPieceType line) {
  BonusPiece* rocket = piece && piece->Info.Type == line ? piece->As<BonusPiece>() : nullptr;
  if (!rocket) return;
  rocket->Info.Type = line == HMatchFour ? VMatchFour : HMatchFour;
  rocket->FlipDirectionWhenMatched = true;
}

Task<> BonusPiece::HitBehind(Ref<Board> board, ObjectInfo cell, float visualDelay) {
  Ref<BehindBoardBaseObject> behind = board->GetBehindBoardPiece(cell.Row, cell.Column);
  return behind ? behind->Matched(visualDelay) : DoneTask();
}

void BonusPiece::RaiseCollectionEvent(float delay) {
  std::string name = GetObjectiveName();
  if (name.empty()) return;
  CountAs(name, _contentID, Info.Color, delay);
  if (!SpecialObjectiveName.empty())
    CountAs(SpecialObjectiveName, SpecialObjectiveName, Info.Color, delay);
}

void BonusPiece::CountAs(const std::string& name, const std::string& picture, BoardPieceColor color,
                         float delay) const {
  Events::Raise(CollectEvent{
      .Name = name, .Position = Position(), .Delay = delay, .SpecialId = picture, .Color = color});
}

void BonusPiece::UpdateComboHintGlow(bool emit) {
  if (emit && !_comboHintGlow) {
    _comboHintGlow = VFXManager::Attach(this, ComboHintGlow);
    if (_comboHintGlow) _comboHintGlow->OnNextReturn(Bind([this] { _comboHintGlow = nullptr; }));
  }
  if (!_comboHintGlow) return;
  for (const Ref<Particles>& part : _comboHintGlow->Object()->GetAllBelow<Particles>()) {
    if (!emit)
      part->Stop();
    else if (!part->IsPlaying())
      part->Play();
  }
}
