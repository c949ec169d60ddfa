#include <gtest/gtest.h>

#include "Engine/Text/Terms.h"
#include "Scripts/LevelFlow/Rewards/CoinShares.h"
#include "Scripts/LevelFlow/Rewards/RewardTitles.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(RewardRules, CoinsShareTheirTotalAndTheLastTakesTheRest) {
  using Shares = std::vector<int>;
  EXPECT_EQ(CoinShares(12, 5), (Shares{2, 2, 2, 2, 4}));
  EXPECT_EQ(CoinShares(3, 5), (Shares{0, 0, 0, 0, 3}));
  EXPECT_EQ(CoinShares(3), (Shares{1, 1, 1}));
  EXPECT_EQ(CoinShares(20), (Shares{2, 2, 2, 2, 2, 2, 2, 6}));
  EXPECT_EQ(CoinShares(0), Shares());
  EXPECT_EQ(CoinShares(7, 0), Shares());
}

TEST(RewardRules, TitlesNameTheOccasion) {
  using enum RewardType;
  TestEngine engine;
  Terms::AddSource("test", "en", {{"Msg_Reward", "ÉTRENNE"}, {"Line", "again"}});
  const struct {
    RewardOccasion occasion;
    int items;
    const char* title;
  } cases[] = {{{None}, 1, "ÉTRENNE"},
               {{None, 0, {}, "Line"}, 2, "Prizes again"},
               {{Quest, 0, {}, "Line"}, 2, "Task Étrenne"},
               {{Chapter, 4}, 1, "Chapter 4 complete!"},
               {{ProgressEvent}, 1, "Your Étrenne"},
               {{ProgressEvent, 0, "Fair"}, 1, "Fair Étrenne"},
               {{VIP, 0, {}, "Line"}, 1, "Old again"},
               {{Custom, 0, "Fair"}, 1, "Fair Étrenne"},
               {{Custom, 0, "Fair", "Line"}, 1, "Fair again"},
               {{Custom, 0, {}, "Line"}, 1, "Old"},
               {{CustomNoSecondLine, 0, "Fair"}, 1, "Fair"},
               {{NoText}, 1, ""}};
  for (const auto& [occasion, items, title] : cases)
    EXPECT_EQ(RewardTitles().Of(occasion, items, "Old"), title);
}

}  // namespace
