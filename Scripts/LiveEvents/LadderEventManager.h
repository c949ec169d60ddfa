#pragma once

#include <vector>

#include "Scripts/LiveEvents/BaseEventManager.h"
#include "Scripts/LiveEvents/PlayerEventData.h"

struct LadderEventConfig : BaseEventConfig {
  std::string SceneName, RewardBundleId;
  std::vector<int> LevelIds;
  int PreviewLevelId = 0;
};

/// A ladder of levels on a scene of its own.
class LadderEventManager : public BaseEventManager<LadderEventConfig> {
 public:
  /// Of the level being played; its levels have none.
  std::string GetRewardBundleId() const { return ""; }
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
