#pragma once

#include "Scripts/App/Core/TimeSpan.h"

/// Separates play sessions, by how long the player was away and by the day.
namespace PlaySessions {

struct Absence {
  TimeSpan Elapsed;
  bool IsNewDay = false;
};
/// The absence is 0 if the last time is unknown.
Absence SinceLastPlayed();

/// Continues the session's count of won levels, or begins another one.
void CalculateSessionInfo(const Absence& absence);
/// Stores the time and the counts.
void StampLastPlayedInfo();

}  // namespace PlaySessions
