#include "Engine/Time/ZoneName.h"

#include <memory>

#include <unicode/locid.h>
#include <unicode/simpletz.h>
#include <unicode/timezone.h>

#include "Engine/App/Device.h"
#include "Engine/Time/Clock.h"

namespace {

/// The machine's time zone, or one with the clock's offset if tests have set another.
std::unique_ptr<icu::TimeZone> ZoneOfClock() {
  constexpr int MsPerMinute = 60'000;
  int offset = Clock::ZoneOffset(Clock::Utc()) * MsPerMinute;
  std::unique_ptr<icu::TimeZone> zone(icu::TimeZone::detectHostTimeZone());
  std::int32_t standard = 0, summer = 0;
  UErrorCode error = U_ZERO_ERROR;
  zone->getOffset(static_cast<UDate>(Clock::Utc()), false, standard, summer, error);
  if (U_SUCCESS(error) && standard + summer == offset) return zone;
  return std::make_unique<icu::SimpleTimeZone>(offset, "");
}

}  // namespace

std::string ZoneName() {
  icu::UnicodeString name;
  ZoneOfClock()->getDisplayName(false, icu::TimeZone::LONG, icu::Locale(Device::Language().c_str()),
                                name);
  std::string utf8;
  return name.toUTF8String(utf8);
}
