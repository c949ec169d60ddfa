#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"

struct TeamEventConfig : BaseEventConfig {};

/// The orders that a team fills together.
class TeamEventManager : public BaseEventManager<TeamEventConfig> {};
