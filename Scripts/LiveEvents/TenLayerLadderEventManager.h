#pragma once

#include <map>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct TenLayerLadderEventConfig : BaseEventConfig {
  std::string SceneName, lifeRefillCostBundleId;
  std::int64_t LifeResetTime = 0;  ///< milliseconds from the last life until all are back
  std::vector<int> LevelIds;
  std::map<int, std::string> RewardBundleId;  ///< the milestones, by the layer whose win pays them
  RECORD_OF(BaseEventConfig, SceneName, lifeRefillCostBundleId, LifeResetTime, LevelIds,
            RewardBundleId)
};

struct TenLayerEventLivesRefilledEvent : GameEvent {};

/// A ladder of ten layers on a scene of its own.
class TenLayerLadderEventManager : public BaseEventManager<TenLayerLadderEventConfig> {
 public:
  TenLayerLadderEventManager();

  /// Of the layer being played; empty where that is no milestone.
  std::string GetRewardBundleId() const override { return ""; }
  bool AllowOffline() const { return true; }
  /// Shows how it begins, on its own scene.
  void TryPlayStartSequence() {}
  /// The player's layer, from 1; 0 without an event.
  int GetLevelDisplayNumber() const;
  int GetClaimedMilestones() const;
  /// Empty for a milestone that there is not; the first is 1.
  std::string GetRewardBundleIdForMilestoneNumber(int milestoneNumber) const;
};
