#pragma once

#include "Backend/Server/Domain.h"

struct Team;
struct TeamEventRun;

/// The event as the caller's team sees it.
namespace TeamEventRecord {

/// Of the event that is on or, in the pause, has ended. Only the next event's times for who has no
/// team.
Value Of(const Request& request);

/// Members who take part: all but those who have played this event for another team.
std::vector<std::string> Enrolled(const Request& request, const TeamEventRun& run,
                                  const Team& team);

/// Those of them whom rewards reach: real players at the event's level.
std::vector<std::string> RealPlayers(const Request& request, const TeamEventRun& run,
                                     const Team& team);

}  // namespace TeamEventRecord
