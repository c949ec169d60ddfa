#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"

struct LadderEventConfig : BaseEventConfig {
  std::string SceneName;
};

/// A ladder of levels on a scene of its own.
class LadderEventManager : public BaseEventManager<LadderEventConfig> {};
