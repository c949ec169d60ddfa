#pragma once

#include <vector>

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventData.h"

struct LadderEventConfig : BaseEventConfig {
  std::string SceneName, RewardBundleId;
  std::vector<int> LevelIds;
  RECORD_OF(BaseEventConfig, SceneName, RewardBundleId, LevelIds)
};

/// A ladder of levels on a scene of its own.
class LadderEventManager : public BaseEventManager<LadderEventConfig> {
 public:
  LadderEventManager();

  /// Of the level being played; its levels have none.
  std::string GetRewardBundleId() const override { return ""; }
  bool AllowOffline() const { return true; }
  /// Shows how it begins, on its own scene.
  void TryPlayStartSequence() {}
  /// No ladder has hosted content yet.
  void LoadAssetBundle() {}
  /// The player's step, from 1; 0 without an event.
  int GetLevelDisplayNumber() const {
    return CurrentEvent() ? PlayerEventData::GetEventData(CurrentEvent()->Id).maxEventLevel + 1 : 0;
  }
};
