#pragma once

#include "Scripts/Board/Session/States/QVStateMachine.h"

class BoardManager;

/// Base of the states of a level.
using BoardState = QVState<BoardManager>;
