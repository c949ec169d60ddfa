#pragma once

#include "Scripts/Board/Model/Levels/LevelManager.h"

/// The board that the editor shows; null while no level is open. Resizing, another variant or
/// another file puts a new one in its place, so panels ask at each step and keep nothing of it.
BoardProfile* EditedBoard();
