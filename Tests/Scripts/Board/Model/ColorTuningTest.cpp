#include "Scripts/Board/Model/Levels/ColorTuning.h"

#include <gmock/gmock.h>

#include "Engine/Core/Format.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// A level of 20 moves in which a good player always has 60 objectives left. Green is the rarest
/// colour that falls, yellow the next.
class ColorTuningTest : public testing::Test {
 protected:
  using Changes = std::vector<std::string>;

  static LevelCurve FlatCurve() {
    LevelCurve curve;
    for (int movesLeft = 0; movesLeft <= 20; ++movesLeft) curve[ToText(movesLeft)] = 60;
    return curve;
  }
  ColorTuning Tuning(std::vector<float> weights = {4, 4, 3, 0, 2, 4}) {
    return {config, FlatCurve(), std::move(weights), [this](const ColorTuning::Change& change) {
              _changes.push_back(Format("level {0} stage {1}: yellow {2} green {3}",
                                        change.interventionLevel, change.stage,
                                        change.colorWeights[2], change.colorWeights[4]));
            }};
  }
  static ColorTuning::Progress Left(int moves, int objectives) {
    return {moves, {{"RED_PIECE", objectives}}};
  }
  Changes Move(ColorTuning& tuning, const ColorTuning::Progress& progress) {
    tuning.OnMovesMade(progress);
    return Take();
  }
  Changes Take() { return std::exchange(_changes, {}); }

  DynamicTuningConfig config{
      .Cooldown = 3,
      .ReducedCooldown = 1,
      .ReducedCooldownAtMovesLeft = 4,
      .InterventionColorWeightsLevel = {2.5f, 1, 0.5f},
      .InterventionConfig = {{0.3f, {0.1f}}, {0.6f, {0.5f, 0.7f, 0.9f}}, {0.9f, {0.95f}}}};

 private:
  Changes _changes;
};

TEST_F(ColorTuningTest, HelpsTheMoreTheFurtherThePlayerIsBehindInTheStage) {
  struct Case {
    int movesLeft, objectivesLeft;
    Changes changes;
  };
  for (const Case& c : std::vector<Case>{
           {10, 300, {"level 0 stage 2: yellow 3 green 0"}},
           {10, 100, {"level 1 stage 2: yellow 3 green 1"}},
           {10, 75, {"level 2 stage 2: yellow 3 green 1.5"}},
           {10, 63, {}},
           {10, 0, {}},
           {18, 300, {}},  // the first stage helps only players far behind
           {5, 75, {"level 0 stage 3: yellow 3 green 0"}},
           {1, 300, {}},   // after the last stage
           {25, 300, {}},  // off the curve
       }) {
    ColorTuning tuning = Tuning();
    EXPECT_EQ(Move(tuning, Left(c.movesLeft, c.objectivesLeft)), c.changes)
        << c.movesLeft << " moves, " << c.objectivesLeft << " objectives";
  }
}

TEST_F(ColorTuningTest, SparesObjectivesAndTheLastColor) {
  ColorTuning tuning = Tuning();
  EXPECT_THAT(Move(tuning, {10, {{"GREEN_PIECE", 100}}}),
              ElementsAre("level 1 stage 2: yellow 2 green 2"));
  ColorTuning onlyGreen = Tuning({0, 0, 0, 0, 2, 0});
  EXPECT_THAT(Move(onlyGreen, Left(10, 300)), IsEmpty());
}

TEST_F(ColorTuningTest, AnInterventionLastsItsCooldownAndNeverStacks) {
  ColorTuning tuning = Tuning();
  Move(tuning, Left(12, 100));
  EXPECT_THAT(Move(tuning, Left(11, 100)), IsEmpty());
  EXPECT_THAT(Move(tuning, Left(10, 100)), IsEmpty());
  EXPECT_THAT(Move(tuning, Left(9, 100)), ElementsAre("level -1 stage 2: yellow 3 green 2",
                                                      "level 1 stage 2: yellow 3 green 1"));
  EXPECT_THAT(Move(tuning, Left(4, 50)), ElementsAre("level -1 stage 3: yellow 3 green 2"));
}

TEST_F(ColorTuningTest, AColorWheelPausesItAndAPlusMovesBlockerEndsItForGood) {
  ColorTuning tuning = Tuning();
  Move(tuning, Left(12, 100));
  ColorTuning::Progress progress = Left(4, 50);
  progress.hasColorWheel = true;
  EXPECT_THAT(Move(tuning, progress), IsEmpty());
  progress.hasPlusMovesBlocker = true;
  EXPECT_THAT(Move(tuning, progress), ElementsAre("level -1 stage 3: yellow 3 green 2"));
  EXPECT_THAT(Move(tuning, Left(3, 300)), IsEmpty());
}

TEST_F(ColorTuningTest, ExtraMovesEndAnInterventionBeforeTheNextIsWeighed) {
  ColorTuning tuning = Tuning();
  Move(tuning, Left(12, 300));
  tuning.OnMovesAdded(Left(10, 100));
  EXPECT_THAT(Take(), ElementsAre("level -1 stage 3: yellow 3 green 2",
                                  "level 1 stage 2: yellow 3 green 1"));
}

TEST_F(ColorTuningTest, ALevelWithoutAWeightIsNotUsed) {
  config.InterventionColorWeightsLevel = {2.5f};
  ColorTuning tuning = Tuning();
  EXPECT_THAT(Move(tuning, Left(10, 100)), IsEmpty());
}

}  // namespace
