#pragma once

#include <cstdint>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Engine/Tasks/Waits.h"

/// What is known of the ends of events beyond their configurations, which never change.
namespace EventEnds {

/// The game goes by the list that the last session has left here, or else by a new one.
void GoByLastSession(bool doesSo);
/// The event has ended while the player was away, and may have been lengthened meanwhile: it goes
/// on until the back end has answered this start.
bool IsOpen(std::int64_t endTime);
/// Until now the player has seen what has ended.
void NoteSeen();

/// The back end has ended it before its time, or lists it no more.
void EndEarly(const std::string& eventId);
bool HasEndedEarly(const std::string& eventId);
/// It is listed anew.
void Forget(const std::string& eventId);

/// Awaited before the next event of a family is introduced: how the last one has ended comes by
/// mail, unless the back end has never heard of the player in it.
Task<> MailComes();

/// Awaited before a player is led out of an event that has ended. Under the cover he is still on
/// his way to its scene or its level, and what opens there goes before he has read it.
Until PlayerArrives();

}  // namespace EventEnds
