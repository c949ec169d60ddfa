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

  /// The first of `idles` is the resting pose. With its own idles, the figure keeps its pace
  /// however fast the game runs.
  void Init(Ref<BoardBaseObject> piece, Names idles = {});
  void SetIdleAnimations(Names idles) { _idleAnims = std::move(idles); }
  /// Does nothing while a tutorial highlights the figure.
  void SkeletonAnimate(const std::string& anim, bool loop, bool append);
  /// Plays each once, then an idle for good. Also works while highlighted.
  void PlayAnimations(const Names& names);
  void PlayAnimation(std::string name) { PlayAnimations({std::move(name)}); }
  void QueueRandomIdleAnimation();
  /// Rests at once, even while highlighted.
  void ForceIdle();
  void StartIdleAnimation();
  void StopIdleAnimation() { _idleAnimationRoutine.Stop(); }
  /// Plays one of the three squeaks of a gingerbread figure.
  static void Exclaim();

 protected:
  void Tick() override;
  void OnDeactivated() override;

  /// Whether a tutorial has lifted the piece's cell above the scrim.
  virtual bool IsHighlighted() const;
  /// Rests again afterwards.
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
