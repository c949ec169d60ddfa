#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/HotStreakTierBonus.h"

class Image;

struct HotStreakEventConfig : BaseEventConfig {
  std::vector<HotStreakTierBonus> Tiers;  ///< from the first
};

/// Levels won in a row bring help for the next one.
class HotStreakEventManager : public BaseEventManager<HotStreakEventConfig> {
 public:
  HotStreakEventManager();

  void InitEventPopup() {}
  int PreviousTier() const { return AmountAtStake(); }
  int CurrentTier() const { return PreviousTier(); }
  HotStreakTierBonus GetHotStreakTierBonus() const { return {}; }

  /// The boosters of a tier, repeated as often as there are images.
  static void SetRewardStageImages(const std::vector<Ref<Image>>& images, HotStreakTierBonus bonus);
  /// Gives each holder a row with the boosters of its tier.
  static Task<> SetRewardStageImages5Levels(HotStreakEventConfig config,
                                            std::vector<Ref<SceneObject>> holders,
                                            float customScale);
};
