#pragma once

#include "Backend/Server/Domain.h"

/// How many goals are open during a won level, as measured by Tools/content/levels.py. The game
/// helps a player who falls behind.
namespace LevelCurves {

Domain Describe();

}  // namespace LevelCurves
