#pragma once

#include <cstdint>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Engine/Tasks/Waits.h"

/// Notes when events end earlier or later than in their configurations, which never change.
namespace EventEnds {

/// Notes whether the list of events is the last session's (true) or a new one.
void GoByLastSession(bool doesSo);
/// Whether an event that ended while the player was away goes on for now: it may have been
/// lengthened. The back end's answer to this start decides.
bool IsOpen(std::int64_t endTime);
/// Notes that the player has seen what ended until now.
void NoteSeen();

/// Marks an event that the back end ended before its time or no longer lists.
void EndEarly(const std::string& eventId);
bool HasEndedEarly(const std::string& eventId);
/// Undoes `EndEarly`: the event is listed again.
void Forget(const std::string& eventId);

/// Waits until the mail has been fetched on the map: it may say how the last event ended. Awaited
/// before the next one is introduced.
Task<> MailComes();

/// Waits until the transition screen is gone. Awaited before a player is led out of an event that
/// has ended: a message behind that screen would close with it, unread.
Until PlayerArrives();

}  // namespace EventEnds
