#pragma once

#include <vector>

#include "Engine/Data/Enum.h"
#include "Scripts/Board/Pieces/Figures/SkeletonAnimatedBoardObject.h"

/// The gingerbread figure of a collectible, a climber or a house. It squeaks when it is poked.
class GingerbreadMan : public SkeletonAnimatedBoardObject {
  FIELDS(SkeletonAnimatedBoardObject)

 public:
  /// Each is the name of one of the figure's animations.
  INNER_ENUM(GingerbreadManAnimationType, GB_Idle, GB_Idle_Wave, GB_Idle_Jump, GB_Idle_Blink,
             GB_Idle_Poke, GB_Idle_LookDown, GB_Idle_Lean, GB_Blocker_Idle_01, GB_Blocker_Idle_02,
             GB_Blocker_Idle_03, GB_Blocker_Intro, GB_Blocker_JumpUp, Colossal_Idle_01,
             Colossal_Idle_02, Colossal_Shot_Up, Colossal_Fly_01)
  using Animation = GingerbreadManAnimationType;

  /// Without `idles`, uses those of the plain collectible.
  void Init(Ref<BoardBaseObject> piece, const std::vector<Animation>& idles = {});
  void SkeletonAnimate(Animation type, bool loop, bool append);
  void PlayTapAnimation();

 protected:
  /// Also while the piece itself is lifted, such as when a booster is aimed.
  bool IsHighlighted() const override;
};
