#include "Scripts/LevelEditor/LossPrevention/LossPreventionPanel.h"
#include "Tests/Scripts/LevelEditor/EditorPanelTest.h"

namespace {

using LossPreventionTest = EditorPanelTest;

TEST_F(LossPreventionTest, KeepsStepWithTheGoalsOfTheLevel) {
  Level().GameType = GameMode::Generic;
  Goals() = {{"RED_PIECE", 10}, {"CHAIN_BLOCKER", 5}};
  auto panel = Show("LossPreventionPanel")->Get<LossPreventionPanel>();
  panel->Refresh();
  EXPECT_EQ(Level().LossPreventionColorWeights, std::vector<float>(6, 0));
  const ObjectiveCounts& eased = Level().LossPreventionObjectives->Objectives;
  EXPECT_EQ(eased, (ObjectiveCounts{{"RED_PIECE", 1}, {"CHAIN_BLOCKER", 1}}));

  Fill("LossPreventionGenericObjective/Amount", "7");
  Fill("LossPreventionGenericObjective/Amount", "0");
  EXPECT_EQ(Fingertip::Read("LossPreventionGenericObjective/Amount"), "1");
  EXPECT_EQ(eased.CountOf("RED_PIECE"), 7) << "what is refused is not stored";

  Goals() = {{"RED_PIECE", 10}, {"BLUE_PIECE", 4}};
  panel->Refresh();
  EXPECT_EQ(eased, (ObjectiveCounts{{"RED_PIECE", 7}, {"BLUE_PIECE", 1}}));
}

TEST_F(LossPreventionTest, OnlyWeightsAreTaken) {
  Level().GameType = GameMode::ClearBehindBoard;
  Show("LossPreventionPanel")->Get<LossPreventionPanel>()->Refresh();
  Fill("Red/Field", "2.5");
  Fill("Red/Field", "-1");
  EXPECT_EQ(Fingertip::Read("Red/Field"), "0");
  EXPECT_EQ(Level().LossPreventionColorWeights, (std::vector<float>{0, 2.5f, 0, 0, 0, 0}));
  EXPECT_FALSE(Level().LossPreventionObjectives);
}

TEST_F(LossPreventionTest, ACollectibleHasLimitsOfItsOwn) {
  Level().GameType = GameMode::Collection;
  Goals() = {{"COLLECTIBLE_PIECE", 8}};
  Show("LossPreventionPanel")->Get<LossPreventionPanel>()->Refresh();
  Fill("LossPreventionCollection/Target/Field", "5");
  Fill("LossPreventionCollection/Initial/Field", "1");
  Fill("LossPreventionCollection/Most/Field", "3");
  EXPECT_EQ(*Level().LossPreventionObjectives, (LevelObjective{{{"COLLECTIBLE_PIECE", 5}}, 3, 1}));
}

}  // namespace
