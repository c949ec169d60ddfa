#include "Scripts/App/Core/RandomNumberManager.h"

#include <gtest/gtest.h>

namespace {

std::vector<int> Draw(RandomNumberManager& random, bool boardSession) {
  std::vector<int> drawn;
  for (int i = 0; i < 8; ++i) drawn.push_back(random.Range(-500, 500, boardSession));
  return drawn;
}

TEST(RandomNumberManagerTest, EachStreamFollowsFromItsSeedAlone) {
  RandomNumberManager one, other;
  one.Init(true, 7, 11);
  other.Init(true, 7, 11);
  std::vector<int> board = Draw(one, true);
  EXPECT_EQ(Draw(other, false), Draw(one, false));
  EXPECT_EQ(Draw(other, true), board);

  EXPECT_EQ(one.RegenerateBoardSessionSeed(true, 11), 11);
  EXPECT_EQ(Draw(one, true), board);
  EXPECT_EQ(Draw(one, false), Draw(other, false)) << "the persistent stream goes on";
}

TEST(RandomNumberManagerTest, KeepsToItsRange) {
  RandomNumberManager random, same;
  random.Init(true, 1, 2);
  same.Init(true, 1, 2);
  EXPECT_EQ(random.Range(5, 5, true), 5);
  EXPECT_EQ(random.GenerateFloat(true), same.GenerateFloat(true)) << "equal limits draw nothing";
  for (int i = 0; i < 2000; ++i) {
    EXPECT_EQ(random.Range(0, 1, false), 0);
    int any = random.Range(INT32_MIN, INT32_MAX, false);
    EXPECT_LT(any, INT32_MAX);
    float share = random.GenerateFloat(false);
    EXPECT_TRUE(share >= 0 && share < 1);
  }
}

}  // namespace
