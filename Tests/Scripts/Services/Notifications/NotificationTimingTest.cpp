#include "Scripts/Services/Notifications/NotificationTiming.h"

#include <gtest/gtest.h>

#include "Engine/Time/Dates.h"

namespace {

using namespace NotificationEvents::NotificationEventHelpers;

const LocalNotificationConfig QuietNights{21, 9, 600'000};

std::int64_t InMarch(const std::string& dayAndTime) {
  return *Dates::Parse("2027-03-" + dayAndTime);
}

TEST(NotificationTimingTest, MovesTheNightIntoTheMorning) {
  for (auto [time, valid] : {std::pair{"01T21:40", "01T21:40"},
                             {"01T22:10", "02T09:10"},
                             {"01T03:20", "01T09:20"},
                             {"01T20:52", "01T21:00"},
                             {"01T21:59", "02T09:00"},
                             {"01T08:30", "01T09:30"},
                             {"01T10:50", "01T10:50"},
                             {"01T23:51", "02T09:00"}}) {
    EXPECT_EQ(GetValidTimePeriod(InMarch(time) + 30'000, QuietNights), InMarch(valid) + 30'000)
        << time;
    EXPECT_EQ(GetValidTimePeriod(InMarch(time), std::nullopt), InMarch(time));
  }
}

TEST(NotificationTimingTest, SpacesThoseThatWouldArriveTogether) {
  struct Case {
    std::vector<int> delays, expected;
    OptionalConfig config = QuietNights;
  };
  constexpr int Hour = 3600;
  for (const Case& each : std::vector<Case>{
           {{}, {}},
           {{11 * Hour}, {21 * Hour}},
           {{3600, 3611}, {3600, 3611}},
           {{3600, 3610}, {4200, 3600}},
           {{3600, 3600, 3600}, {4800, 4200, 3600}},
           {{9 * Hour + 2700, 9 * Hour + 2700}, {21 * Hour, 9 * Hour + 2700}},  // comes at night
           {{3600, 3605}, {3600, 3600}, std::nullopt},
       }) {
    EXPECT_EQ(Stagger(each.delays, std::greater(), InMarch("01T12:00"), each.config),
              each.expected);
  }
}

}  // namespace
