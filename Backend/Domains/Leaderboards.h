#pragma once

#include "Backend/Server/Domain.h"

/// Hands what the game asks of a leaderboard to the competition of the event's family.
namespace Leaderboards {

Domain Describe();

}  // namespace Leaderboards
