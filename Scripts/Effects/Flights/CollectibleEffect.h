#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Effects/Flights/FlightTarget.h"

class Animator;
class CollectibleTrail;
class Figure;

/// A collected figure. It flies to the middle of the board, dances there with the others, and flies
/// on into its counter.
class CollectibleEffect : public Component {
 public:
  /// One dance of a group: an animation and a spot for each dancer.
  struct CollectibleAnimationsGroup {
    std::vector<std::string> GroupAnimations;
    std::vector<Vector2> CenterOffsets;
    RECORD(GroupAnimations, CenterOffsets)
  };

 private:
  FIELDS(Component, _maxCollectibleCount, _figure, _tweenTrail, _effectAnimator, _particleEffects,
         _collectibleAnimationGroups)

 public:
  /// `index` counts from 1. A figure without a place in the dance completes at once.
  void Init(int index, int total, const FlightTarget& destination,
            std::function<void()> onComplete);

 protected:
  void OnDeactivated() override;

 private:
  const CollectibleAnimationsGroup* TimedGroup(int total) const;
  Task<> Dance(std::string dance, int index, int total);
  void Complete();

  int _maxCollectibleCount = 5;
  Ref<Figure> _figure;
  Ref<CollectibleTrail> _tweenTrail;
  Ref<Animator> _effectAnimator;
  std::vector<Ref<SceneObject>> _particleEffects;  // by the size of the group
  std::vector<CollectibleAnimationsGroup> _collectibleAnimationGroups;
  std::function<void()> _onComplete;
};
