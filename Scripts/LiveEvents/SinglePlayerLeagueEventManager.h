#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct SinglePlayerLeagueEventConfig : BaseEventConfig {};

/// A league of players who collect pieces.
class SinglePlayerLeagueEventManager : public BaseEventManager<SinglePlayerLeagueEventConfig> {
 public:
  SinglePlayerLeagueEventManager();
};
