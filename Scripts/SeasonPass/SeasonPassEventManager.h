#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"

struct SeasonPassEventConfig : BaseEventConfig {};

/// A season of levels with prizes, free and paid.
class SeasonPassEventManager : public BaseEventManager<SeasonPassEventConfig> {};
