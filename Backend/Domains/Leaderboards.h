#pragma once

#include "Backend/Server/Domain.h"

/// Passes calls about leaderboards to the competition of the event's family.
namespace Leaderboards {

Domain Describe();

}  // namespace Leaderboards
