#include "Scripts/LevelFlow/PreLevel/PreLevelRules.h"

#include <gtest/gtest.h>

namespace {

TEST(PreLevelRules, ALevelIsShownByItsModeAndGrade) {
  using enum MetaGameMode;
  using enum LevelLook;
  enum Grade { Easy, IsHard, Extreme };
  struct Case {
    MetaGameMode mode;
    Grade grade;
    bool isCupcakeRun;
    LevelHeading before;
    std::optional<LevelHeading> afterLoss;  // where that differs
  };
  const Case cases[] = {
      {DEFAULT | BP, Easy, true, {"Title_Level", 40, Plain}},
      {DEFAULT, Extreme, true, {"Title_Hard_Level", 40, Hard, true}},
      {LEAGUE, Easy, true, {"UI_Prelevel_CupcakeRun", 7, Cupcake, false, true}},
      {LEAGUE, Extreme, true, {"UI_Prelevel_CupcakeRun", 7, Hard, false, true}},
      {LEAGUE, Extreme, false, {"Title_Hard_League_Level", 7, Hard}},
      {LEAGUE,
       IsHard,
       false,
       {"Title_League_Level", 7, CupcakeTrim},
       LevelHeading{"Title_Hard_Level", 40, Hard}},
      {LADDER, IsHard, true, {"Title_Ladder_Level", 7, Hard}},
      {TLL, IsHard, true, {"Title_Ten_Layer_Ladder_Level", 7, Plain}},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(&c - cases);
    LevelFacts level{40, c.mode, c.grade >= IsHard, c.grade == Extreme, 7, c.isCupcakeRun};
    EXPECT_EQ(HeadingBeforeLevel(level), c.before);
    EXPECT_EQ(HeadingAfterLoss(level), c.afterLoss.value_or(c.before));
  }
}

TEST(PreLevelRules, SlotsHoldTheWeakestBoostersFirstAndTheRestAreLocked) {
  using enum BoosterType;
  using Slots = std::vector<BoosterSlot>;
  constexpr BoosterType Single = MATCH4_RANDOM_REPLACEMENT_SINGLE,
                        Rocket = MATCH4_RANDOM_REPLACEMENT, Bomb = MATCHL_RANDOM_REPLACEMENT,
                        Wheel = MATCH5_RANDOM_REPLACEMENT;
  EXPECT_EQ(BoosterSlotsOf({}, 12), Slots(3));
  EXPECT_EQ(BoosterSlotsOf({Rocket}, 25), (Slots{{Rocket}, {INVALID, 31}, {INVALID, 43}}));
  EXPECT_EQ(BoosterSlotsOf({Bomb, Rocket}, 43), (Slots{{Rocket}, {Bomb}, {}}));
  EXPECT_EQ(BoosterSlotsOf({Wheel, Bomb, Rocket, Single}, 50), (Slots{{Single}, {Rocket}, {Bomb}}));
  EXPECT_EQ(BoosterSlotsOf({Wheel, X_BREAKER, Bomb}, 50), (Slots{{X_BREAKER}, {Bomb}, {Wheel}}));
}

}  // namespace
