#pragma once

#include <optional>

#include "Backend/Calendar/CalendarRun.h"
#include "Backend/Server/Domain.h"

/// A member who buys the season's pass has a present for each teammate, to be collected in the
/// chat.
namespace TeamPasses {

/// The season that is on, if any.
std::optional<CalendarRun> Season(const Request& request);

/// Called when a season is ended early or lengthened. Its passes end with it.
void MoveEnd(const Request& request, const CalendarRun& run);
/// Announces the pass that the caller's record, the request's data, may show.
void OnSync(const Request& request);
/// Tells the team, once a season, that the caller has bought the pass.
void Announce(const Request& request);

}  // namespace TeamPasses
