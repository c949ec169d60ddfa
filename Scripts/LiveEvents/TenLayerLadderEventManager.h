#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"

struct TenLayerLadderEventConfig : BaseEventConfig {
  std::string SceneName, lifeRefillCostBundleId;
  std::int64_t LifeResetTime = 0;  ///< milliseconds from the last life until all are back
};

/// A ladder of ten layers on a scene of its own.
class TenLayerLadderEventManager : public BaseEventManager<TenLayerLadderEventConfig> {};
