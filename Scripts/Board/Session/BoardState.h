#pragma once

#include "Scripts/Board/Session/QVStateMachine.h"

class BoardManager;

/// Base of the states of a level.
using BoardState = QVState<BoardManager>;
