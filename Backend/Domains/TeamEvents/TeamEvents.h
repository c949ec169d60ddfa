#pragma once

#include "Backend/Server/Domain.h"

struct Team;

/// The weekly event in which teams fill orders, and the championship over four of them.
namespace TeamEvents {

Domain Describe();

/// Ends and rewards events and championships of a stored team that are over, each once.
void End(const Request& request, const Team& team);
/// Does what `End` does, and starts what is on.
void KeepUp(const Request& request, const Team& team);
/// The neighbour fills a share of the orders that are left in the event.
void OnNeighbourJoined(const Request& request, const Team& team, const std::string& user);
/// When `KeepUp` is needed again, at the latest, unless the calendar is edited.
std::int64_t NextTurn(const Request& request);
/// Whether the run is a team event or a championship.
bool Concerns(const CalendarRun& run);

/// Points in the event that is on, or else in the last one.
struct Scores {
  int team = 0;
  std::map<std::string, int> byMember;
};
Scores ScoresOf(const Request& request, const Team& team);
int TierOf(const Request& request, const std::string& team);

}  // namespace TeamEvents
