#pragma once

#include "Engine/Scene/SceneObject.h"

class Animator;
class BoardBaseObject;
class GingerbreadMan;

/// One figure that waits behind candy bars in a window of the gingerbread house.
class CollectibleCreatorMan : public Component {
  FIELDS(Component, _animator, SkeletonMan)

 public:
  void Init(Ref<BoardBaseObject> owner);
  /// One bar falls.
  void AnimateMatch();
  /// The figure cheers, unless it is already jumping out.
  void AnimateGingerBreadIntro();
  void AnimateJumpUp();

  Ref<GingerbreadMan> SkeletonMan;

 private:
  Ref<Animator> _animator;
  bool _isJumping = false;
};
