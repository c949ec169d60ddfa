// The bursts of blockers. Their sounds and lifetimes are in the `EffectTable`.

#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Effects/Manager/VFXManager.h"

void VFXManager::InitCageBlockerBurst(const Vector3& position, float delay) {
  StartBoardPieceBreakingEffect(Constants::CageBurstName, position, delay);
}

void VFXManager::InitCollectorBurst(const Vector3& position) {
  StartBoardPieceBreakingEffect(Constants::CollectorBurstEffectName, position, 0);
}

void VFXManager::InitBehindBoardBurst(const Vector3& position, int, float delay) {
  StartBoardPieceBreakingEffect(Constants::WrapperBreakingName, position, delay);
}

void VFXManager::InitMLayerImmovableBreak(const Vector3& position, int layer, float delay, bool) {
  StartBoardPieceBreakingEffect(layer % 2 != 0 ? Constants::CookiePinkBreakingBurstName
                                               : Constants::CookieWhiteBreakingBurstName,
                                position, delay);
}

void VFXManager::InitMLayeredMovableBreak(const Vector3& position, float delay) {
  StartBoardPieceBreakingEffect(Constants::OneLayeredMovableBreakEffect, position, delay);
}

void VFXManager::InitTreasureChestBreakEffect(const Vector3& position, float delay) {
  StartBoardPieceBreakingEffect(Constants::TreasureChestBreakEffectName, position, delay);
}
