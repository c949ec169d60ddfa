#pragma once

#include <string>

/// Lets an event greet the player only once at each start. Events become active more often: by the
/// last session's list of events, by the new one, and when the map is rebuilt.
namespace EventGreetings {

/// Whether this event has not greeted this player since the start.
bool IsDue(const std::string& eventId);
/// Call it when the greeting is seen. Until then the greeting can be queued again, at a new place.
void Note(const std::string& eventId);
/// Makes all greetings due again, for a new start or another device's record.
void StartAnew();

}  // namespace EventGreetings
