#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Dates as people write them, always in UTC. Moments are milliseconds since 1970.
namespace Dates {

/// "2027-03-01" or "2027-03-01T18:30". None for any other text, and for a day that does not exist.
std::optional<std::int64_t> Parse(std::string_view text);
/// "2027-03-01"
std::string DayOf(std::int64_t utc);
/// "2027-03-01T18:30:05Z", for the lines of a log.
std::string SecondOf(std::int64_t utc);
/// The same day and time in another year; 1 March if that year has no 29 February.
std::int64_t AddYears(std::int64_t utc, int years);

}  // namespace Dates
