#pragma once

#include "Scripts/App/Commands/CommandQueue.h"

enum class LiveOpsEventType : int;

/// For those who queue commands.
namespace CommandQueueHelpers {

/// Under which kind the commands of a family of live events break their ties.
CommandQueue::EventSequenceType ToSequenceType(LiveOpsEventType type);
/// A quest or tutorial is playing, or a popup other than a speech bubble is open.
bool WillPopupInterruptRunningSequence();

}  // namespace CommandQueueHelpers
