#pragma once

// The states of a level. A level begins in Init; each turn runs through Matchable, Matching (which
// stands with the board's rules), Unstable, Stable and Preparation; Stable leads to Success or
// Fail.

#include "Scripts/Board/Session/States/EndStates.h"
#include "Scripts/Board/Session/States/SettlingStates.h"
#include "Scripts/Board/Session/States/TapStates.h"
