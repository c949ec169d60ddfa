#pragma once

#include <optional>

#include "Backend/Calendar/CalendarRun.h"
#include "Backend/Server/Domain.h"

/// A member who buys the season's pass has a present for each of his teammates, which they collect
/// from the team's chat.
namespace TeamPasses {

/// The season that is on, if any.
std::optional<CalendarRun> Season(const Request& request);

/// A season may be ended early, or lengthened, and its passes with it.
void MoveEnd(const Request& request, const CalendarRun& run);
/// The caller's record, the request's data, may show that he has a pass now.
void OnSync(const Request& request);
/// The caller has bought it. His team hears of it once a season.
void Announce(const Request& request);

}  // namespace TeamPasses
