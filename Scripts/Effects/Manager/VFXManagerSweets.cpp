// Effects of the sweets, beyond the stages of their templates.

#include "Engine/Animation/Animator.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Effects/Flights/PlusMovesTween.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace {

constexpr int LighthouseBursts = 4;

void RefreshMoves() {
  if (auto session = BoardManager::Instance()->CurrentSession()) session->RefreshMoves();
}

}  // namespace

float VFXManager::InitLighthousesBurst(float delay, const Ref<Animator>& animator) {
  float start =
      delay + RandomNumberManager::Instance().Range(0.f, Constants::LighthouseBurstMaxDelay, false);
  PlaySound(AudioIdentifier::LIGHTHOUSE_CLEAR, start);
  if (animator && !IsSilent()) {
    auto burst = [animator] {
      int way = RandomNumberManager::Instance().Range(1, LighthouseBursts + 1, false);
      animator->SetTrigger(Format("Destroy{0}", way));
    };
    DelayCall(animator->BindActive(burst), start);
  }
  return start + Constants::LighthouseBurstDuration;
}

void VFXManager::InitPlusMovesEffect(float delay, const Vector3& startPosition, int count) {
  auto fly = [=] {
    Ref<BoardHUD> display = BoardManager::Instance()->BoardHUD();
    auto tween =
        display ? Spawn<PlusMovesTween>(Constants::PlusMovesTweenEffect, startPosition) : nullptr;
    if (!tween) return RefreshMoves();
    tween->Init(count, FlightTarget(display->MovesCounter()), RefreshMoves);
  };
  PlaySound(AudioIdentifier::PLUS_BLOCKER_MATCH, delay);
  DelayCall(fly, delay);
}

void VFXManager::InitSuitcaseDropAnimation(const Vector3& position, int layer, float delay) {
  StartVariantBreakingEffect(Constants::TwoByTwoMatchedWithoutTweenAnimation, layer, position,
                             delay);
}

void VFXManager::InitSuitcaseCartOffscreenEffect(const Ref<Slot>& slot, float delay) {
  StartBoardPieceBreakingEffect(Constants::TwoByTwoOffScreenEffect, slot->Object()->Position(),
                                delay, {}, Constants::TwoByTwoCartOffDuration, slot->Object());
}
