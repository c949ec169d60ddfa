/*
 * Draws many seeded numbers to check that the upper bound is left out, in narrow and huge ranges,
 * except where both bounds are equal.
 */
#include "Engine/Core/Chance.h"

#include <climits>
#include <set>

#include <gtest/gtest.h>

TEST(ChanceTest, StaysWithinItsRange) {
  Chance::Seed(7);
  std::set<int> seen;
  for (int i = 0; i < 1000; ++i) {
    seen.insert(Chance::Range(-2, 3));
    float real = Chance::Range(1.f, 1.0000002f);
    EXPECT_TRUE(real >= 1 && real < 1.0000002f);
    EXPECT_LT(Chance::Range(INT_MIN, INT_MAX), INT_MAX);
  }
  EXPECT_EQ(seen, (std::set{-2, -1, 0, 1, 2}));
  EXPECT_EQ(Chance::Range(3, 3), 3);
}
