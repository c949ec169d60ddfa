#include "Engine/Time/ZoneName.h"

#include <gtest/gtest.h>

#include "Engine/Time/Clock.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(ZoneNameTest, NamesAZoneThatNobodyLivesInByItsOffset) {
  TestEngine engine;
  constexpr int FiveHoursFortySeven = 347;
  Clock::UseTurnedTime(1'700'000'000'000, FiveHoursFortySeven);
  EXPECT_EQ(ZoneName(), "GMT+05:47");
}

}  // namespace
