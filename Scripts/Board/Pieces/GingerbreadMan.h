#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Scene/SceneObject.h"

class BoardBaseObject;
class Figure;

/// The gingerbread figure that rides on a piece. It fidgets while the board waits for a tap and
/// squeaks when it is poked; it never changes the board.
class GingerbreadMan : public Component {
  FIELDS(Component, SkeletonAnim)
  METHODS(PlayAnimation, StopIdleAnimation)

 public:
  /// Each is the name of one of the figure's animations.
  INNER_ENUM(GingerbreadManAnimationType, GB_Idle, GB_Idle_Wave, GB_Idle_Jump, GB_Idle_Blink,
             GB_Idle_Poke, GB_Idle_LookDown, GB_Idle_Lean, GB_Blocker_Idle_01, GB_Blocker_Idle_02,
             GB_Blocker_Idle_03, GB_Blocker_Intro, GB_Blocker_JumpUp, Colossal_Idle_01,
             Colossal_Idle_02, Colossal_Shot_Up, Colossal_Fly_01)
  using Animation = GingerbreadManAnimationType;

  /// The first of `idles` is how it rests. With idles of its own it keeps its pace, however fast
  /// the game runs.
  void Init(Ref<BoardBaseObject> piece, std::vector<Animation> idles = {});
  /// Does nothing while a tutorial highlights its piece or its cell.
  void SkeletonAnimate(Animation type, bool loop, bool append);
  void ForceIdle();
  void StartIdleAnimation();
  void StopIdleAnimation() { _idleAnimationRoutine.Stop(); }
  void PlayTapAnimation();
  /// Each once, then one of its idles for good.
  void PlayAnimations(const std::vector<std::string>& names);
  void PlayAnimation(std::string name) { PlayAnimations({std::move(name)}); }

 protected:
  void Tick() override;
  void OnDeactivated() override;

 private:
  Task<> Idle();
  void PlayOnce(Animation type);
  Animation AnyIdle() const;
  bool CanPlay() const;
  bool IsHighlighted() const;

  Ref<Figure> SkeletonAnim;
  Ref<BoardBaseObject> _ownerPiece;
  std::vector<Animation> _idleTypes;
  Task<> _idleAnimationRoutine;
};
