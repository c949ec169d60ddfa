#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"

struct TenLayerLadderEventConfig : BaseEventConfig {
  std::string SceneName, lifeRefillCostBundleId;
};

/// A ladder of ten layers on a scene of its own.
class TenLayerLadderEventManager : public BaseEventManager<TenLayerLadderEventConfig> {};
