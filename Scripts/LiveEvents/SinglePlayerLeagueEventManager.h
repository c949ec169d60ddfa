#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"

struct SinglePlayerLeagueEventConfig : BaseEventConfig {};

/// A league of players who collect pieces.
class SinglePlayerLeagueEventManager : public BaseEventManager<SinglePlayerLeagueEventConfig> {};
