#pragma once

#include <functional>

#include "Scripts/App/Commands/CommandQueue.h"

enum class LiveOpsEventType : int;

namespace CommandQueueHelpers {

/// The kind by which commands of this family of live events break ties.
CommandQueue::EventSequenceType ToSequenceType(LiveOpsEventType type);
/// Whether a scene or tutorial is playing, or a popup other than a speech bubble is open.
bool WillPopupInterruptRunningSequence();
/// Calls at once on the title and the map. From a level, an event's scene or a dialogue, calls when
/// the player is back on the map and free.
void CallOnMap(std::function<void()> call);
/// Starts the queue in the next frame, if the player is then on the map. For commands that are
/// queued when nothing else starts it. A command can replace or destroy what the caller is still
/// using.
void RunIfIdle();
/// Leads the player out of the kitchen if another device's progress waits, which comes only to the
/// map.
void LeaveKitchenForProgress();
/// Completes a command in the frame after its popup has closed. By then the popup has restored the
/// map's display, and may have opened another one, which the queue must find.
void CompleteAfterPopup(const Ref<AbstractCommand>& command);
/// Ends the running command of the old account and lets its queued ones expire, except those for
/// any player: the terms, an update, the target of a link.
void ForgetPlayer();

}  // namespace CommandQueueHelpers
