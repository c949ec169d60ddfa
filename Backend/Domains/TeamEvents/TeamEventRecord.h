#pragma once

#include "Backend/Server/Domain.h"

struct Team;
struct TeamEventRun;

/// The event as the caller's team sees it.
namespace TeamEventRecord {

/// The event that is on or, between events, the last one. Without a team, only the next event's
/// times.
Value Of(const Request& request);

/// Members who take part: all but those who have played this event for another team.
std::vector<std::string> Enrolled(const Request& request, const TeamEventRun& run,
                                  const Team& team);

/// Members who take part and get rewards: real players at the event's level.
std::vector<std::string> RealPlayers(const Request& request, const TeamEventRun& run,
                                     const Team& team);

}  // namespace TeamEventRecord
