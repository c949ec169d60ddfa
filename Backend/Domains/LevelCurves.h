#pragma once

#include "Backend/Server/Domain.h"

/// How a level goes for one who wins it, from what Tools/content/levels.py has measured. The game
/// helps a player who falls behind that.
namespace LevelCurves {

Domain Describe();

}  // namespace LevelCurves
