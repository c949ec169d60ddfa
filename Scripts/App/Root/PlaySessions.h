#pragma once

#include "Scripts/App/Core/TimeSpan.h"

/// Tells one session of play from the next: by how long the player was away, and by the day.
namespace PlaySessions {

struct Absence {
  TimeSpan Elapsed;
  bool IsNewDay = false;
};
/// None at all when it is not known when the player was last here.
Absence SinceLastPlayed();

/// Goes on with the running session's count of won levels, or begins another one.
void CalculateSessionInfo(const Absence& absence);
/// Keeps when the player was last here, and the counts.
void StampLastPlayedInfo();

}  // namespace PlaySessions
