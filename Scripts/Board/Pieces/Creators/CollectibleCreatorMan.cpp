#include "Scripts/Board/Pieces/Creators/CollectibleCreatorMan.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Utilities/AnimatorUtils.h"
#include "Scripts/Board/Pieces/Figures/GingerbreadMan.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(CollectibleCreatorMan)

using enum GingerbreadMan::GingerbreadManAnimationType;

void CollectibleCreatorMan::Init(Ref<BoardBaseObject> owner) {
  SkeletonMan->Init(std::move(owner),
                    {GB_Idle, GB_Blocker_Idle_01, GB_Blocker_Idle_02, GB_Blocker_Idle_03});
  _animator->SetEnabled(!VFXManager::IsSilent());
}

void CollectibleCreatorMan::AnimateMatch() {
  AnimatorUtils::FinishCurrentState(*_animator);
  _animator->SetTrigger("Match");
}

void CollectibleCreatorMan::AnimateGingerBreadIntro() {
  if (_isJumping) return;
  SkeletonMan->SkeletonAnimate(GB_Blocker_Intro, false, false);
  SkeletonMan->SkeletonAnimate(GB_Idle, true, true);
}

void CollectibleCreatorMan::AnimateJumpUp() {
  _isJumping = true;
  SkeletonMan->SkeletonAnimate(GB_Blocker_JumpUp, false, false);
}
