#pragma once

// Idle motions of things on the board.

#include <string>

#include "Engine/Scene/SceneObject.h"

class Animator;
class Figure;
struct BoardStateEvent;

/// Sets an animator's trigger at random times, drawn from the level's stream also when silent.
class RandomBoardObjectIdleTrigger : public Component {
  FIELDS(Component, _animator, _trigger, minWaitTime, maxWaitTime)

 public:
  void EnableRandomTrigger(bool enable);

 protected:
  void OnActivated() override;
  void OnDeactivated() override { _enabled = false; }

 private:
  void OnBoardState(const BoardStateEvent& event);
  Task<> Idle();

  Ref<Animator> _animator;
  std::string _trigger;
  float minWaitTime = 1, maxWaitTime = 3;
  bool _enabled = false;
};

/// Sits on a blocker and fidgets.
class Frog : public Component {
  FIELDS(Component, SkeletonAnim)

 public:
  void JumpUp() { Play("Frog_Blocker_Jump_Up"); }
  void JumpDown() { Play("Frog_Blocker_Jump_Down"); }
  void Tap() { Play("Frog_Block_Tap"); }

 protected:
  void OnActivated() override;

 private:
  void Play(std::string_view animation);
  Task<> Idle();

  Ref<Figure> SkeletonAnim;
};
