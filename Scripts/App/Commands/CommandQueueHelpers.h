#pragma once

#include <functional>

#include "Scripts/App/Commands/CommandQueue.h"

enum class LiveOpsEventType : int;

/// For those who queue commands.
namespace CommandQueueHelpers {

/// Under which kind the commands of a family of live events break their ties.
CommandQueue::EventSequenceType ToSequenceType(LiveOpsEventType type);
/// A quest or tutorial is playing, or a popup other than a speech bubble is open.
bool WillPopupInterruptRunningSequence();
/// For what must not reach the player in a level, an event's scene or a dialogue: calls at once on
/// the title and the map, or else when he is back on the map and free.
void CallOnMap(std::function<void()> call);
/// For what is queued while nothing that ends would set the queue going: it begins now, or when the
/// player is back on the map.
void RunIfIdle();
/// For a command whose popup has just closed: ends it with the next frame. Before, the popup gives
/// the map's display back, and may lead on to another one, which the queue must find there.
void CompleteAfterPopup(const Ref<AbstractCommand>& command);
/// Another player has come: ends what runs for the one before, and voids what waits for him. What
/// concerns whoever plays stays: the terms, an update, where a link has led.
void ForgetPlayer();

}  // namespace CommandQueueHelpers
