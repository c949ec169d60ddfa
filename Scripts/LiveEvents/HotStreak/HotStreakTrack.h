#pragma once

#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/UI/Framework/ComponentController.h"

class GrowingStack;
struct HotStreakEventConfig;

/// A track that shows how the last win took the player up a tier. Its animator passes through
/// "Idle", and lets the stack grow on the next stage's trigger.
class HotStreakTrack : public ComponentController {
  FIELDS(ComponentController, _animator, _progressionDelay, _stack)

 public:
  void Init() override;
  void TransitionOut() { _animator->SetTrigger("Exit"); }
  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;

 protected:
  virtual void ShowRewards(const HotStreakEventConfig& event) = 0;

 private:
  std::string StageTrigger(int stage) const;
  Task<> Progress();

  Ref<Animator> _animator;
  float _progressionDelay = 0;
  Ref<GrowingStack> _stack;
  int _previousStage = 0;
};

/// The track of three tiers.
class HotStreakEventComponent : public HotStreakTrack {
  FIELDS(HotStreakTrack, _rewardStages)

 protected:
  void ShowRewards(const HotStreakEventConfig& event) override;

 private:
  std::vector<std::vector<Ref<Image>>> _rewardStages;
};

/// The track of five tiers.
class HotStreak5LevelsEventComponent : public HotStreakTrack {
  FIELDS(HotStreakTrack, layoutHolders)

 protected:
  void ShowRewards(const HotStreakEventConfig& event) override;

 private:
  std::vector<Ref<SceneObject>> layoutHolders;
};
