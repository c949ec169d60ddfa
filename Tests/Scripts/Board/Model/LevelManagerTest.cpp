#include "Scripts/Board/Model/Levels/LevelManager.h"

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tests/Engine/Scene/Probe.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/Data/TestPlayer.h"

namespace {

using testing::Contains;
using testing::ElementsAre;

/// Packages level 1 with 10 moves, level 2 with 20, its variant "hard" with 15, and a broken
/// level 3.
class LevelManagerTest : public testing::Test {
 protected:
  static std::string File(int id, int moves) {
    return LevelDataParser::GetLevelString(
        LevelSketch({"R R"}).Id(id).Moves(moves).Objective("RED_PIECE", 8).Profile());
  }
  LevelManagerTest() {
    ContentFiles::Add("test", {{"Levels/Level1.bytes", File(1, 10)},
                               {"Levels/Level2.bytes", File(2, 20)},
                               {"Levels/Level2_hard.bytes", File(2, 15)},
                               {"Levels/Level3.bytes", R"({"LD": {"LB": []}})"},
                               {"Levels/LevelHashes.bytes", R"({
        "1": {"variantHash": {"": "a1"}, "isHard": true, "overallDifficulty": 5},
        "2": {"variantHash": {"": "b2", "_hard": "9f3a"}, "experimentHard": {"_hard": true}},
        "3": {"variantHash": {"": "c3"}},
        "100000": {"variantHash": {"": "d4"}}})"}});
    game.StartRoot();
    AuthManager::Instance().Init();
    ExperimentManager::Instance().Init();
    game.Step(5);
    LoadTestPlayer();
  }

  static LevelDataManager& Levels() { return LevelDataManager::Instance(); }
  std::shared_ptr<SingleLevelProfile> Generate(int id) {
    std::optional<std::shared_ptr<SingleLevelProfile>> answer;
    LevelManager::Instance().GenerateLevelProfile(id, [&](auto level) { answer = level; });
    game.StepUntil([&] { return answer.has_value(); });
    return answer.value();
  }
  void Configure(const std::string& key, const std::string& value) {
    LocalBackend::Instance().RemoteConfig().Set(key, value);
    ExperimentManager::Instance().RefreshRemoteConfig();
    game.Step(5);
  }
  static void SetAttempt(int levelId, int attempt) {
    ThePlayer().LastPlayedLevel().LevelId = levelId;
    PlayerRecord().SetCurrentLevelAttempt(attempt);
  }

  TestGame game;
};

TEST_F(LevelManagerTest, AMissingOrBrokenLevelIsNullAndNeverThePreviousOne) {
  ASSERT_EQ(Generate(1)->Moves, 10);
  LogLines log;
  for (int id : {0, 3, 4000, 100000}) EXPECT_EQ(Generate(id), nullptr) << id;
  EXPECT_THAT(log.Take(), Contains("Could not find Level data with id: 3"));
  EXPECT_EQ(LevelManager::Instance().CurrentLevelInfo()->LevelID, 1);
}

TEST_F(LevelManagerTest, TheTableTellsOfLevelsAndTheirVariants) {
  EXPECT_EQ(Levels().HighestAvailableLevelId(), 3);
  EXPECT_FALSE(LevelManager::IsHardLevel(2));
  EXPECT_FALSE(LevelManager::IsHardLevel(4));

  Configure("level_override_a", R"({"1-2": "hard"})");
  Levels().UpdateStatus(Levels().PackagedVersionData());
  EXPECT_TRUE(LevelManager::IsHardLevel(1));
  EXPECT_TRUE(LevelManager::IsHardLevel(2));
  EXPECT_EQ(Levels().GetLevelHash(2), "9f3a");
  EXPECT_EQ(Generate(1)->Moves, 10);
  EXPECT_EQ(Generate(2)->Moves, 15);

  Levels().SetVariant(2, "other");
  EXPECT_EQ(Levels().GetVariant(2), "");

  FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::HARD_LEVEL_FLAG, false);
  EXPECT_FALSE(LevelManager::IsHardLevel(1));
  EXPECT_TRUE(LevelManager::IsExtremeLevel(1));
}

TEST_F(LevelManagerTest, ACachedFileOfTheCurrentVersionGoesBeforeThePackagedOne) {
  Files::Write("Downloads/Level_1_new.bytes", File(1, 11));
  Files::Write("Downloads/Level_2_x/y.bytes", File(2, 22));
  Levels().UpdateStatus(R"({"1": {"variantHash": {"": "new"}}, "2": {"variantHash": {"": "x/y"}},
                            "9": {"variantHash": {"_b": "no base"}}})");
  EXPECT_EQ(Generate(1)->Moves, 11);
  EXPECT_EQ(Generate(2)->Moves, 20);
  EXPECT_EQ(Levels().HighestAvailableLevelId(), 3);
}

TEST_F(LevelManagerTest, ComingLevelsAreDownloadedBeforePastOnes) {
  int next = ThePlayer().NextIncompleteLevelId();
  std::vector offsets{-2, -1, 0, 1, 2};
  std::ranges::sort(
      offsets, [&](int a, int b) { return Levels().GetDownloadPriority(next + a, next + b) < 0; });
  EXPECT_THAT(offsets, ElementsAre(0, 1, 2, -1, -2));
}

TEST_F(LevelManagerTest, ARemoteAdjustmentAppliesOnceAndEndsWithARestart) {
  Configure("level_adjustments", R"({"1": {"Moves": 3}})");
  EXPECT_EQ(Generate(1)->Moves, 13);
  EXPECT_EQ(Generate(1)->Moves, 13);
  EXPECT_EQ(Generate(2)->Moves, 20);
  Events::Raise(ApplicationRestartEvent());
  EXPECT_EQ(Generate(1)->Moves, 10);
}

TEST_F(LevelManagerTest, WhoIsStuckOnALevelGetsMoreMovesAfterAWhile) {
  Configure(
      "levelAdjustmentAfterNAttempts",
      R"({"LevelAttemptThreshold": 3, "MoveAdjustment": 4, "AdjustmentTriggerDelayInSec": 60})");
  SetAttempt(1, 4);
  EXPECT_EQ(Generate(1)->Moves, 10);
  Clock::Pass(61);
  EXPECT_EQ(Generate(1)->Moves, 14);
  EXPECT_EQ(Generate(1)->Moves, 14);
  EXPECT_EQ(Generate(2)->Moves, 20);

  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::LEAGUE);
  EXPECT_EQ(Generate(1)->Moves, 10);
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::DEFAULT);
  SetAttempt(1, 3);
  EXPECT_EQ(Generate(1)->Moves, 10);
}

TEST_F(LevelManagerTest, ACurveIsFetchedUntilItComesAndTunesLaterAttempts) {
  Configure("dynamicTuning", R"({"MaxLevelId": 1, "InterventionConfig": {"0.5": [0.7]}})");
  EXPECT_TRUE(
      ExperimentManager::Instance().DynamicTuningConfig().value().InterventionConfig.contains(
          0.5f));
  std::vector<Value> requests;
  LocalBackend::Instance().Functions().Replace("getLevelCurve", [&](const ValueMap& data) {
    requests.push_back(data);
    if (requests.size() == 1) return FunctionReply{StatusCode::Internal};
    return FunctionReply{StatusCode::Ok,
                         ValueMap{{"objectivesLeftByMovesRemaining", ValueMap{{"9", 7.5}}}}};
  });
  for (int id : {1, 1, 1, 2}) {
    LevelManager::Instance().GetLevelProfile(id, {});
    game.Step(5);
  }
  ASSERT_EQ(requests.size(), 3u);
  EXPECT_EQ(requests[0]["initialObjectives"], Value(8));

  SetAttempt(1, 2);
  EXPECT_EQ(Generate(1)->DLTLevelCurve, (LevelCurve{{"9", 7.5f}}));
  EXPECT_FALSE(Generate(2)->DLTLevelCurve);
  SetAttempt(1, 1);
  EXPECT_FALSE(Generate(1)->DLTLevelCurve);
}

}  // namespace
