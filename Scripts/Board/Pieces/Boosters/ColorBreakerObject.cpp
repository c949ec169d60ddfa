#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Boosters/BoosterObject.h"
#include "Scripts/Board/Pieces/Boosters/ColorBreakerBoosterEffect.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace {

/// The whirl sounds from a little before the first beam to about the last one.
constexpr float WhirlLead = 0.2f, WhirlTail = 0.5f;

void PlayWhirl(float delay, float duration) {
  if (VFXManager::IsSilent() || !AudioManager::Exists()) return;
  VFXManager::Instance()->DelayCall(
      [=] {
        AudioManager::Instance()->PlaySound(AudioIdentifier::COLOR_BREAKER_BOOSTER_SPIN, 0, true,
                                            duration);
      },
      delay);
}

/// Sends a beam to every piece of its colour. They all break at once, as one group would.
class ColorBreakerObject : public BoosterObject {
  FIELDS(BoosterObject)

  Task<> BoosterEffect(float delay) override {
    using namespace BonusMatchUtils;
    Pieces targets = PiecesOfItsColor();
    float start = delay + Constants::MoveDuration, end = ShowCall(targets, start);
    // Stays for the beams, which leave from here long after the hits.
    BoardPoolingManager::ReturnObjectToPool(Object(), end);
    TappedSlot()->LockSlot(end);

    Slots cells, neighbors = GameBoard->GetNeighborSlotsOfPieces(targets);
    for (const Ref<BoardBaseObject>& piece : targets)
      cells.push_back(GameBoard->GetSlot(piece->Info.Row, piece->Info.Column));
    co_await HitCells({.slots = cells, .lockDuration = end, .delay = AllAt(end)});
    co_await HitNeighbors(GameBoard, neighbors, Info.Color, end, end);
  }

  Pieces PiecesOfItsColor() const {
    Pieces pieces = GameBoard->FindAllVisiblePieces(Info.Color);
    std::erase_if(pieces, [](const auto& piece) {
      return !BoardPieceUtilities::IsAffectByColorBreaker(piece->Info.Type);
    });
    return pieces;
  }

  /// Shows the wand, which lights one piece after another from `start` on. Returns when they burst.
  float ShowCall(const Pieces& targets, float start) {
    Ref<VFXManager> effects = VFXManager::Instance();
    VFXManager::Durations beams =
        effects->CreateArcs(this, {Info.Row, Info.Column}, targets, Info.Color, start);
    for (std::size_t i = 0; i < targets.size(); i++) {
      effects->ActivatePieceWithBeamBurst(targets[i], start + beams[i], false);
      effects->PlaySound(AudioIdentifier::COLOR_BREAKER_BOOSTER_PIECE, start + beams[i]);
    }
    float end = start + beams.back();
    effects->PlaySound(AudioIdentifier::COLOR_BREAKER_BOOSTER_INIT);
    PlayWhirl(start - WhirlLead, beams.back() - start + WhirlTail);
    effects->PlaySound(AudioIdentifier::COLOR_BREAKER_BOOSTER_FINISH, end);

    Ref<::BoosterEffect> visual =
        effects->InitBoosterEffect(BoosterType::COLOR_BREAKER, Object()->Position());
    if (auto wand = visual ? visual->Get<ColorBreakerBoosterEffect>() : nullptr) {
      wand->SetColor(Info.Color);
      wand->EndEffect(end);
    }
    return end;
  }
};

}  // namespace

REGISTER(ColorBreakerObject)
