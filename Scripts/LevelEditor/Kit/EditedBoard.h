#pragma once

#include "Scripts/Board/Model/Levels/LevelManager.h"

/// The board that the editor shows; null if no level is open. Resizing the board, or opening
/// another variant or file, replaces it, so panels must not keep it.
BoardProfile* EditedBoard();
