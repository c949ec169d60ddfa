#pragma once

#include <string>

/// Lets an event greet the player once at each start. It becomes active more often: by the list of
/// events that the last session has left, by the day's list, and when the map is made anew.
namespace EventGreetings {

/// True at the first call for this event and player since the start.
bool IsDue(const std::string& eventId);
/// Makes all greetings due again, for a new start or another device's record.
void StartAnew();

}  // namespace EventGreetings
