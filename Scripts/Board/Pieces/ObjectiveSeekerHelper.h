#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Tasks/Task.h"

class BoardManager;

/// Sends the seekers that a turn has released to their targets. No piece releases any yet.
namespace ObjectiveSeekerHelper {

inline bool ObjectiveSeekersExist(const BoardManager& manager) { return false; }
inline Task<> CreateObjectiveSeekers(Ref<BoardManager> manager) { return DoneTask(); }

}  // namespace ObjectiveSeekerHelper
