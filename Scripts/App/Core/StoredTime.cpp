#include "Scripts/App/Core/StoredTime.h"

#include "Engine/Core/Format.h"

namespace {

constexpr std::uint64_t IsLocal = 1ull << 63, Ticks = (1ull << 62) - 1;
constexpr std::int64_t TicksPerMilli = 10'000, Year1970 = 62'135'596'800'000;  // in milliseconds

}  // namespace

std::string StoredTime::Write(std::int64_t utcMillis) {
  auto ticks = static_cast<std::uint64_t>((utcMillis + Year1970) * TicksPerMilli);
  return ToText(static_cast<std::int64_t>(ticks | IsLocal));
}

std::optional<std::int64_t> StoredTime::Read(const std::string& text) {
  long long number = 0;
  if (!ParseNumber(text, number)) return std::nullopt;
  auto ticks = static_cast<std::uint64_t>(number) & Ticks;
  return static_cast<std::int64_t>(ticks) / TicksPerMilli - Year1970;
}
