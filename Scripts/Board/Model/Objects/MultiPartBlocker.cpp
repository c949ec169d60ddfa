#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(MultiPartBlocker)

void MultiPartBlocker::OnCreated() {
  if (_rootAnimator) _animator = _rootAnimator;
  MultiLayeredBlocker::OnCreated();
}

void MultiPartBlocker::MatchedEffect(float delay) {
  if (_stages.empty()) TriggerAfter(MatchTrigger, delay);
  MultiLayeredBlocker::MatchedEffect(delay);
}

Task<> MultiPartBlocker::RemoveLastLayer(float visualDelay) {
  float delay = visualDelay + DestroyOptions.DestroyDelay;
  BoardPieceUtilities::LockSlots(OccupiedSlots, delay);
  if (CanSpawnBurstEffect()) BurstEffect(delay);
  return MultiLayeredBlocker::RemoveLastLayer(delay);
}

bool MultiPartBlocker::CanSpawnBurstEffect() const {
  if (DestroyOptions.BurstEffectName.empty()) return false;
  return BoardManager::Instance()->IsEssenceTweenEnabled() || DestroyOptions.BurstWhenCollected ||
         !IsObjective();
}

void MultiPartBlocker::BurstEffect(float delay) {
  Ref<Slot> anchor = GameBoard ? GameBoard->GetSlot(Info.Row, Info.Column) : nullptr;
  if (!anchor) return;
  Vector3 center = BoardManager::GetOffsetPiecePosition(Info, anchor->Object()->Position());
  VFXManager::Instance()->StartBoardPieceBreakingEffect(
      DestroyOptions.BurstEffectName, center, delay, {}, DestroyOptions.BurstEffectDuration,
      anchor->Object());
}

void MultiPartBlocker::RaiseCollectionEvent(float delay) {
  if (_collectObjective == CollectOptions::OnLayerBreak ||
      (_collectObjective == CollectOptions::OnFinalBreak && _currentLayer == 0))
    RaiseCollect({.Delay = delay + DestroyOptions.DestroyDelay, .SkipTween = true});
}
