#pragma once

#include <map>
#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"

struct StartupCompleteEvent;
struct StoreItem;

struct TenLayerLadderEventConfig : ILadderEventConfig {
  std::map<int, std::string> RewardBundleId;  ///< the milestones, by the floor whose win pays them
  std::string lifeRefillCostBundleId;
  std::int64_t LifeResetTime = 0;  ///< ms from losing the last lantern until all are back
  RECORD_OF(ILadderEventConfig, ABundle(RewardBundleId), ABundle(lifeRefillCostBundleId),
            LifeResetTime)
};

/// The Sweet Mine: ten floors, one deeper with each won level. A lost level costs a lantern; only
/// the last one takes the player back up. Milestones on the way pay a bundle each.
class TenLayerLadderEventManager
    : public BaseEventManager<TenLayerLadderEventConfig, ILadderEventManager> {
 public:
  TenLayerLadderEventManager();

  /// The numbers of the floors that pay a prize, in order.
  std::vector<int> GetMilestones() const;
  /// From 1; 0 if the floor is no milestone.
  int GetMilestoneNumber(int levelNumber) const;
  // Empty if nothing is paid.
  std::string GetRewardBundleIdForLevelNumber(int levelNumber) const;
  std::string GetRewardBundleIdForMilestoneNumber(int milestoneNumber) const;
  /// The prize of the floor being played, until it is paid.
  std::string GetRewardBundleId() const override;

  // Milestone indices count from 0.
  bool IsMilestoneClaimed(int milestoneIndex) const;
  void SetMilestoneAsClaimed(int milestoneIndex);
  /// Whether the milestone is claimed and its prize seen.
  bool IsMilestoneOpen(int milestoneIndex) const;
  /// How many are claimed in a row, from the first one on.
  int GetClaimedMilestones() const;
  /// Returns the prize of a floor, for the caller to show, only once. Pays it if the win did not.
  const StoreItem* ClaimMilestone(int levelNumber);

  int GetLanterns() const;
  std::string GetEventCardIcon() const override;
  std::string AnalyticsContext() const override;
  void ShowPreviewPopup() const override;

 protected:
  void ReplayLivesClock() const override;
  void Introduce() override;
  void OnEventLevelComplete(int levelId, int movesRemaining) override;
  void OnEventExpired() override;

 private:
  const StoreItem* PayMilestone(int levelNumber);
  void ShowClosedChests();
  void OnStartupComplete(const StartupCompleteEvent& event);
};
