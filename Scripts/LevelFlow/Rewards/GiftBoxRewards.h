#pragma once

#include <functional>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/RewardMap.h"

/// Throws the items of a reward out of their box, and later sends them to the head-up display. All
/// its objects lie on its stage, and so are destroyed with the popup.
class GiftBoxRewards : public Component {
 public:
  /// The places where items land, from 0 to 1 across and up the stage.
  struct TweenTarget {
    std::vector<Vector2> Targets;
    float Scale = 1;
    RECORD(Targets, Scale)
  };

 private:
  FIELDS(Component, _targets, _stage)

 public:
  /// Calls back when the last item has landed. Items without a spot are not shown.
  void TweenRewards(const RewardMap& rewardMap, std::function<void()> onComplete);
  /// Calls back when every flight has ended.
  void ClaimRewards(std::function<void()> onComplete, bool skipUpdatingHUD);
  /// Lets the items fade where they are.
  void ReleaseRewards();
  /// Throws and sends nothing more. Items in flight count as landed.
  void EndFlights();

 private:
  struct ThrownItem {
    std::string key;
    int amount = 0;
    Ref<SceneObject> object;
  };

  Task<> ThrowAll(RewardMap rewardMap, std::function<void()> onComplete);
  Task<> Throw(std::string key, int amount, Vector2 spot, float scale);
  Task<> SendAll(std::function<void()> onComplete, bool skipUpdatingHUD);

  std::vector<TweenTarget> _targets;  // the first is for one item
  Ref<SceneObject> _stage;

  std::vector<ThrownItem> _claimRewards;
};
