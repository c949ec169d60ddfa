#pragma once

#include "Engine/Tasks/Task.h"

/// Asks the back end whether the game is online. A lost connection cuts off a download before the
/// game knows about it.
Task<> CheckConnection();
