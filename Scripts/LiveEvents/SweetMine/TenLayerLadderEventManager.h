#pragma once

#include <map>

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"

struct TenLayerLadderEventConfig : ILadderEventConfig {
  std::map<int, std::string> RewardBundleId;  ///< the milestones, by the layer whose win pays them
  std::string lifeRefillCostBundleId;
  std::int64_t LifeResetTime = 0;  ///< milliseconds from the last life until all are back
  RECORD_OF(ILadderEventConfig, RewardBundleId, lifeRefillCostBundleId, LifeResetTime)
};

/// A ladder of ten layers on a scene of its own.
class TenLayerLadderEventManager
    : public BaseEventManager<TenLayerLadderEventConfig, ILadderEventManager> {
 public:
  TenLayerLadderEventManager();

  /// Of the layer being played; empty where that is no milestone.
  std::string GetRewardBundleId() const override { return ""; }
  int GetClaimedMilestones() const;
  /// Empty for a milestone that there is not; the first is 1.
  std::string GetRewardBundleIdForMilestoneNumber(int milestoneNumber) const;
  void ShowPreviewPopup() const override {}

 protected:
  void ReplayLivesClock() const override;
  void Introduce() override;
};
