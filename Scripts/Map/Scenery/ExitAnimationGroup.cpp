#include "Scripts/Map/Scenery/ExitAnimationGroup.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Map/Scenery/MapAnimator.h"

REGISTER(ExitAnimationGroup)

constexpr float PieceExitSeconds = 0.5f;

Task<> ExitAnimationGroup::LetPiecesLeave() {
  float wait = exitDelay;
  for (std::size_t i = 0; i < _animationPivots.size(); ++i) {
    if (!_animationPivots[i]) continue;
    MapAnimator::Exit(_animationPivots[i], distance, PieceExitSeconds, Easing::InQuad);
    wait *= exitCurve.At(static_cast<float>(i) / static_cast<float>(_animationPivots.size()));
    co_await Seconds(wait);
  }
}

Task<> ExitAnimationGroup::DelayMainEffect(Ref<SceneObject> vfxParent) {
  vfxParent->SetActive(false);
  co_await Seconds(mainVFXDelay);
  if (vfxParent) vfxParent->SetActive(true);
}
