#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

class BoardBaseObject;
class Figure;

/// A jointed figure that rides on a piece and fidgets while the board waits for a tap. It never
/// changes the board, and plays nothing when effects are silent.
class SkeletonAnimatedBoardObject : public Component {
  FIELDS(Component, SkeletonAnim)
  METHODS(PlayAnimation, StopIdleAnimation)

 public:
  using Names = std::vector<std::string>;

  /// The first of `idles` is how it rests. With idles of its own it keeps its pace, however fast
  /// the game runs.
  void Init(Ref<BoardBaseObject> piece, Names idles = {});
  void SetIdleAnimations(Names idles) { _idleAnims = std::move(idles); }
  /// Does nothing while a tutorial highlights it.
  void SkeletonAnimate(const std::string& anim, bool loop, bool append);
  /// Each once, then one of its idles for good; also while it is highlighted.
  void PlayAnimations(const Names& names);
  void PlayAnimation(std::string name) { PlayAnimations({std::move(name)}); }
  void QueueRandomIdleAnimation();
  /// At rest at once, also while it is highlighted.
  void ForceIdle();
  void StartIdleAnimation();
  void StopIdleAnimation() { _idleAnimationRoutine.Stop(); }
  /// One of the three squeaks of a gingerbread figure.
  static void Exclaim();

 protected:
  void Tick() override;
  void OnDeactivated() override;

  /// Whether a tutorial has lifted its owner's cell above the scrim.
  virtual bool IsHighlighted() const;
  /// Then it rests again.
  void PlayOnce(const std::string& anim);

  Ref<BoardBaseObject> _ownerPiece;

 private:
  Task<> Idle();
  std::string AnyIdle() const;
  bool CanPlay() const;
  bool CanIdle() const { return CanPlay() && !_idleAnims.empty(); }

  Ref<Figure> SkeletonAnim;
  Names _idleAnims;
  bool _keepsRealTime = false;  // however fast the board runs
  Task<> _idleAnimationRoutine;
};
