#include "Scripts/LiveEvents/CupcakeRun/PlayOrder.h"

#include <algorithm>

#include <gmock/gmock.h>

namespace {

using testing::ElementsAreArray;
using testing::UnorderedElementsAreArray;

/// Of 20 levels, every fifth is extreme.
PlayOrder TwentyLevels(int extremeEvery) {
  PlayOrder order{.extremeEvery = extremeEvery, .seed = 7};
  for (int level = 1; level <= 20; ++level)
    (level % 5 ? order.regularLevels : order.extremeLevels).push_back(level);
  return order;
}

std::vector<std::size_t> PlacesOfExtreme(const std::vector<int>& round) {
  std::vector<std::size_t> places;
  for (std::size_t i = 0; i < round.size(); ++i) {
    if (round[i] % 5 == 0) places.push_back(i);
  }
  return places;
}

TEST(PlayOrderTest, MixesAnExtremeLevelInAtEveryFourthPlace) {
  std::vector<int> round = TwentyLevels(4).RoundAfter(0);
  EXPECT_EQ(round.size(), 21u);
  EXPECT_THAT(PlacesOfExtreme(round), testing::ElementsAre(3, 7, 11, 15, 19));
  EXPECT_EQ(round[3], round[19]);  // there are only four
}

TEST(PlayOrderTest, StaysTheSameForARoundAndThenChanges) {
  PlayOrder levels = TwentyLevels(4);
  std::vector<int> first = levels.RoundAfter(0), second = levels.RoundAfter(21);
  EXPECT_THAT(levels.RoundAfter(20), ElementsAreArray(first));
  EXPECT_NE(first, second);
  std::erase_if(first, [](int level) { return level % 5 == 0; });
  EXPECT_THAT(first, UnorderedElementsAreArray(levels.regularLevels));
}

TEST(PlayOrderTest, BearsSettingsThatMixNothingIn) {
  for (int every : {1, 0, -3}) {
    for (int won : {0, 500}) {
      EXPECT_THAT(TwentyLevels(every).RoundAfter(won),
                  UnorderedElementsAreArray(TwentyLevels(every).regularLevels));
    }
  }
  PlayOrder noneExtreme = TwentyLevels(4);
  noneExtreme.extremeLevels.clear();
  EXPECT_EQ(noneExtreme.RoundAfter(0).size(), 16u);
  EXPECT_TRUE(PlayOrder{.extremeEvery = 4}.RoundAfter(3).empty());
}

}  // namespace
