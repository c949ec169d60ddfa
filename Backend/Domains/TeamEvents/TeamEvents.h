#pragma once

#include "Backend/Server/Domain.h"

struct Team;

/// The weekly event in which teams fill orders, and the championship over four of them.
namespace TeamEvents {

Domain Describe();

/// Ends and settles for a stored team what is over by now, each once.
void End(const Request& request, const Team& team);
/// And starts what is on.
void KeepUp(const Request& request, const Team& team);
/// He fills his share of what is left of the event that is on.
void OnNeighbourJoined(const Request& request, const Team& team, const std::string& user);
/// When that is needed again, at the latest, unless the calendar is edited.
std::int64_t NextTurn(const Request& request);
/// It is a team event or a championship.
bool Concerns(const CalendarRun& run);

/// What a team and its members have brought in the event that is on or was the last.
struct Scores {
  int team = 0;
  std::map<std::string, int> byMember;
};
Scores ScoresOf(const Request& request, const Team& team);
int TierOf(const Request& request, const std::string& team);

}  // namespace TeamEvents
