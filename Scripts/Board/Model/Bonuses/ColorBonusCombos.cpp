// The combos of BonusComboPiece that hold a colour bonus.

#include <memory>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Bonuses/BonusComboPiece.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/PieceLife.h"
#include "Scripts/Effects/Manager/VFXManager.h"

using namespace BoardPieceUtilities;
using namespace BonusMatchUtils;
using namespace Constants;

namespace {

/// Combo pieces of the colour get a trail but no hit.
bool CanBeHit(const Ref<BoardBaseObject>& piece) {
  return !piece->IsDestroyed && ShouldAffectByBonus(piece->Info.Type);
}

BoardPieceType DrawRocket() {
  return RandomNumberManager::Instance().GenerateFloat(true) < 0.5f ? BoardPieceType::HMatchFour
                                                                    : BoardPieceType::VMatchFour;
}

/// Adds the new bonus to `made` when it appears.
Task<> TurnIntoBonus(const Ref<BoardBaseObject>& piece, BoardPieceType type, float delay,
                     std::shared_ptr<std::vector<PieceLife>> made) {
  BoardPieceInfo info = piece->Info;
  info.Type = type;
  info.Color = BoardPieceColor::NoColor;
  info.IsMovable = true;
  auto onMade = [made, replacedId = piece->ContentID()](Ref<BoardBaseObject> newPiece) {
    made->emplace_back(newPiece);
    if (auto* bonus = newPiece->As<BonusPiece>()) {
      bonus->SpecialObjectiveName = replacedId;
      Events::Raise(LevelEvent::OfPlacedBonus(bonus->Info.Type));
    }
  };
  return BoardManager::Instance()->ReplacePiece(
      {.newPieceInfo = info, .visualDelay = delay, .vfxActivate = true, .onComplete = onMade});
}

}  // namespace

Task<float> BonusComboPiece::MatchFiveAndRegular(float delay) {
  Ref<VFXManager> effects = VFXManager::Instance();
  Pieces targets = PiecesOfItsColor();
  std::erase(targets, Ref<BoardBaseObject>(this));
  if (SkipEffects || targets.empty()) {
    effects->M5Explosion(this, Info.Color, delay);
    co_return 0.f;
  }

  std::vector<float> trails = LaunchTrails(targets, delay);
  float explosion = trails.back();
  float length = explosion + IdolExplosionDuration;
  SlotOf(Info)->LockSlot(delay + length);

  Pieces struck;
  Slots slots;
  for (std::size_t i = 0; i < targets.size(); i++) {
    if (!CanBeHit(targets[i])) continue;
    effects->ActivatePieceWithBeamBurst(targets[i], delay + trails[i], false);
    struck.push_back(targets[i]);
    slots.push_back(SlotOf(targets[i]->Info));
  }
  Slots neighbors = GameBoard->GetNeighborSlotsOfPieces(struck);
  co_await HitCells(
      {.slots = slots, .lockDuration = delay + length, .delay = AllAt(delay + explosion)});
  co_await HitNeighbors(GameBoard, neighbors, Info.Color, delay + explosion, delay + length);
  co_return length;
}

Task<float> BonusComboPiece::TwoMatchFive() {
  VFXManager::Instance()->FiveAndFive(Position(), SlotOf(Origin2)->Object()->Position(),
                                      _isHorizontalMatch, _originContentIds);
  LockSlots(Slots{SlotOf(Origin1), SlotOf(Origin2)}, PieceM5x2Duration);
  co_await HitCells({.slots = GameBoard->GetAllVisibleSlots(),
                     .lockDuration = PieceM5x2Duration,
                     .delay = AllAt(PieceM5x2ExplodeDelay),
                     .together = true});
  co_return PieceM5x2Duration;
}

Task<float> BonusComboPiece::MatchFiveAnd(ComboMatchType partner) {
  if (_originContentIds.size() == 2) {
    VFXManager::Instance()->MergeIntoColorBonus(_originContentIds[IsSecondOfPair() ? 0 : 1],
                                                SlotOf(Origin2)->Object()->Position(), Position());
  }
  // Never empty, because the piece itself is a target.
  Pieces targets = PiecesOfItsColor();
  std::vector<float> trails = LaunchTrails(targets, 0);
  SlotOf(Info)->LockSlot(IdolExplosionDuration);
  co_await DoMatches(targets, trails, partner == ComboMatchType::MatchFour);
  co_return IdolExplosionDuration;
}

Task<> BonusComboPiece::DoMatches(Pieces sameColorPieces, std::vector<float> trailETAs,
                                  bool intoRockets) {
  auto bonuses = std::make_shared<std::vector<PieceLife>>();  // in the order in which they appear
  std::vector<Task<>> replacements;
  for (std::size_t i = 0; i < sameColorPieces.size(); i++) {
    const Ref<BoardBaseObject>& piece = sameColorPieces[i];
    if (!CanBeHit(piece)) continue;
    SlotOf(piece->Info)->LockSlot(IdolExplosionDuration);
    BoardPieceType type = intoRockets ? DrawRocket() : BoardPieceType::MatchL;
    replacements.push_back(TurnIntoBonus(piece, type, trailETAs[i], bonuses));
  }
  co_await All(std::move(replacements));

  float delay = 0;
  for (const PieceLife& bonus : *bonuses) {
    if (bonus) co_await bonus->Matched(false, delay, false);
    delay += ComboEffectPieceBreakingDelay;
  }
}

Pieces BonusComboPiece::PiecesOfItsColor() const {
  Pieces pieces = GameBoard->FindAllVisiblePieces(Info.Color);
  std::erase_if(pieces,
                [](const auto& piece) { return !IsAffectByColorBreaker(piece->Info.Type); });
  return pieces;
}

std::vector<float> BonusComboPiece::LaunchTrails(const Pieces& targets, float delay) {
  Slots slots;
  for (const Ref<BoardBaseObject>& target : targets) slots.push_back(SlotOf(target->Info));
  return VFXManager::Instance()->LaunchM5Trails(this, PositionsOf(slots), Info.Color, delay);
}
