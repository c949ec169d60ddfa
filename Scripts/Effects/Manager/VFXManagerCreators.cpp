// Effects of pieces that make or change others, beyond the stages of their templates.

#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Effects/Bursts/ColorImprintBurstEffect.h"
#include "Scripts/Effects/Manager/VFXManager.h"

void VFXManager::InitTreasureChestLayerEffect(const Vector3& position,
                                              const Ref<ClipAnimation>& animation, int layer,
                                              float delay) {
  using namespace Constants;
  if (layer == 1) {
    PlayAnimationAfterWait(animation, ObjectCreatorDestroyAnimation, MoveDuration + delay, true);
    PlaySound(AudioIdentifier::OBJECT_CREATOR_CLEAR, delay);
    PlayAnimationAfterWait(animation, TreasureChestFullyOpenAnimName, delay, false);
  } else {
    StartBoardPieceBreakingEffect(TreasureChestGlowEffectName, position, delay);
    PlaySound(AudioIdentifier::OBJECT_CREATOR_MATCH, delay);
    PlayAnimationAfterWait(animation, TreasureChestOpenAnimName, delay, false);
  }
}

void VFXManager::ColorImprintBurstEffect(const std::string& effectName, const Vector3& position,
                                         Color color, float delay) {
  InitEffectAfterWait(effectName, position, delay, {}, [color](PooledItem& effect) {
    if (auto burst = effect.Get<::ColorImprintBurstEffect>()) burst->Init(color);
  });
}
