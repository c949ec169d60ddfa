#include "Scripts/Effects/Flights/CollectibleEffect.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Flights/CollectibleTrail.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(CollectibleEffect)

namespace {

using enum AudioIdentifier;
constexpr AudioIdentifier Voices[] = {COLLECTIBLE_COLLECT_1, COLLECTIBLE_COLLECT_2,
                                      COLLECTIBLE_COLLECT_3, COLLECTIBLE_COLLECT_4};
/// Only in a group of this size, figures stand one behind the other.
constexpr int GroupInDepth = 4;
/// Later figures stand farther back.
constexpr float DepthOfADancer = 0.01f;

}  // namespace

void CollectibleEffect::Init(int index, int total, const FlightTarget& destination,
                             std::function<void()> onComplete) {
  _onComplete = std::move(onComplete);
  VFXManager::Instance()->PlaySound(COLLECTIBLE_COLLECT);
  total = std::min(total, _maxCollectibleCount);
  const CollectibleAnimationsGroup* group = TimedGroup(total);
  if (!group || index < 1 || index > total) return Complete();

  VFXManager::Instance()->PlaySound(Voices[std::min<int>(index, std::size(Voices)) - 1]);
  if (Clock::Scale() > 0) _figure->SetTimeScale(1 / Clock::Scale());
  Vector3 spot = BoardManager::Instance()->BoardCenterPosition;
  spot.y -= _tweenTrail->CenterScaleSetting(total);
  spot.z += DepthOfADancer * static_cast<float>(index);
  if (index <= std::ssize(group->CenterOffsets)) spot += group->CenterOffsets[index - 1];
  auto dance = [=, this, name = group->GroupAnimations[index - 1]] {
    StartRoutine(&CollectibleEffect::Dance, name, index, total);
  };
  _tweenTrail->Init(destination, spot, dance, total, total == GroupInDepth ? index : 1);
}

// Figures that start in the same second choose the same dance.
const CollectibleEffect::CollectibleAnimationsGroup* CollectibleEffect::TimedGroup(
    int total) const {
  std::vector<const CollectibleAnimationsGroup*> fitting;
  for (const CollectibleAnimationsGroup& group : _collectibleAnimationGroups) {
    if (std::ssize(group.GroupAnimations) == total) fitting.push_back(&group);
  }
  if (fitting.empty()) return nullptr;
  return fitting[static_cast<std::size_t>(Clock::Now()) % fitting.size()];
}

Task<> CollectibleEffect::Dance(std::string dance, int index, int total) {
  _figure->Play(dance);
  if (index == 1) {
    if (total <= std::ssize(_particleEffects)) _particleEffects[total - 1]->SetActive(true);
    if (_effectAnimator) _effectAnimator->SetTrigger(std::to_string(total));
  }
  co_await RealSeconds(_figure->LengthOf(dance));
  _tweenTrail->StartSecondPath([this] { Complete(); });
  VFXManager::Instance()->PlaySound(COLLECTIBLE_SWOOSH);
}

void CollectibleEffect::Complete() {
  if (auto onComplete = std::exchange(_onComplete, {})) onComplete();
  BoardPoolingManager::ReturnObjectToPool(Object());
}

void CollectibleEffect::OnDeactivated() {
  _figure->Clear();
  for (const Ref<SceneObject>& effect : _particleEffects) {
    if (effect) effect->SetActive(false);
  }
}
