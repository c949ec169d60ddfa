// What belongs to the level's scene and to no piece: lights, feedback and the background.

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Stage/FloatingScore.h"
#include "Scripts/Effects/Stage/GameBoardAnimator.h"
#include "Scripts/Effects/Stage/GameBoardBackground.h"
#include "Scripts/Effects/Stage/TutorialSheenLight.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Board/LoadLevel.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using testing::ElementsAre;

class StageTest : public testing::Test {
 protected:
  static const Material* SheenOf(const BoardObject& object) {
    return object.Object()->GetBelow<SpriteRenderer>()->GetMaterial();
  }
  /// The cells of the lower row whose pieces can glint.
  std::vector<int> Glinting() const {
    std::vector<int> columns;
    for (int column = 0; column < _board.Grid().ColCount; ++column) {
      if (SheenOf(*_board.Piece(0, column))) columns.push_back(column);
    }
    return columns;
  }

  TestBoard _board{LevelSketch({"R R B/1 B R"}).Objective("RED_PIECE", 9), {.silent = false}};
  Ref<BoardPoolingManager> _pools = BoardPoolingManager::Instance();
};

TEST_F(StageTest, TheTutorialsLightShowsObjectivesThatCanGoOnceThePlayerHesitates) {
  auto hint = Templates::Make<TutorialSheenLight>("TutorialSheenLight");
  hint->Sheen();
  _board.StepSeconds(4);
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::SingleTap});
  _board.StepSeconds(4);
  EXPECT_THAT(Glinting(), ElementsAre());

  _board.StepSeconds(2.1);
  ASSERT_THAT(Glinting(), ElementsAre(0, 1));
  EXPECT_GT(SheenOf(*_board.Piece(0, 0))->amount, SheenOf(*_board.Piece(0, 1))->amount);

  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Quit});
  EXPECT_FALSE(hint->Get<SheenLight>()->IsEnabled());
  EXPECT_EQ(hint->Object()->LocalPosition().x, -12);
  EXPECT_FALSE(_board.StepUntil([&] { return !Glinting().empty(); }));
}

TEST(TutorialSheenLightTest, WhatItLiftsAboveTheScrimCanBeTappedAndAllComesDownAgain) {
  TestGame game;
  Fingertip finger(game);
  BoardFinger board(finger);
  ASSERT_TRUE(game.StartToMap());
  LoadLevel(LevelSketch({"R R G B jawB G G"})
                .Objective("RED_PIECE", 9)
                .Objective("COLOR_CHANGING_BLOCKER", 1)
                .Profile());
  board.AwaitFirstMove();
  Ref<ScrimController> scrim = ScrimController::Instance();
  Ref<SceneObject> jawbreaker = BoardFinger::Level().CurrentBoard()->GetPiece(0, 4)->Object();
  int layer = jawbreaker->Layer();

  World::FindByName("TutorialSheenLight")->Get<TutorialSheenLight>()->Sheen();
  ASSERT_TRUE(game.StepUntil([&] { return scrim->IsSceneObjectInAnyScrimLayer(jawbreaker); }));
  board.Tap(0, 0);
  finger.Wait(1);
  EXPECT_EQ(BoardFinger::Level().CurrentSession()->MovesMade(), 1);
  EXPECT_FALSE(scrim->ScrimEnabled());
  EXPECT_EQ(jawbreaker->Layer(), layer);
}

TEST_F(StageTest, WrappersGlintInARhythmThatAMovePutsOff) {
  Templates::Make("WrapperSheenLight");
  auto glints = [&] { return SheenOf(*_board.Grid().GetBehindBoardPiece(0, 2)) != nullptr; };
  Events::Raise(BoardStateEvent{.Event = BoardStateEvent::StateEvent::LEAVING_INIT});
  EXPECT_TRUE(glints());
  _board.StepSeconds(5.5);
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::MoveMade});
  _board.StepSeconds(5);
  EXPECT_FALSE(glints());
  _board.StepSeconds(1);
  EXPECT_TRUE(glints());
}

TEST_F(StageTest, FeedbackEndsOnceAndHandsEverythingBack) {
  using enum GameFeedbackTextOptions;
  int inUse = _pools->InUseCount(), ends = 0;
  auto feedback = _pools->GetObjectFromPool<GameBoardAnimator>("BoardFeedback");
  feedback->Init(MatchFeedback_Collectible, Asset<Sprite>("lift"), [&] { ++ends; }, true);
  _board.StepSeconds(0.5);
  EXPECT_EQ(ends, 0);
  EXPECT_EQ(feedback->Object()->GetAllBelow<SpriteRenderer>().at(1)->GetSprite().Key(), "lift");
  _board.StepSeconds(1);
  EXPECT_EQ(ends, 1);

  feedback = _pools->GetObjectFromPool<GameBoardAnimator>("BoardFeedback");
  feedback->Init(Invalid_Feedback_Item, {}, [&] { ++ends; }, false);
  EXPECT_EQ(ends, 2);
  EXPECT_EQ(_pools->InUseCount(), inUse);
  EXPECT_THAT(_board.Errors(), ElementsAre(testing::HasSubstr("Unable to get TextInfo")));
}

TEST_F(StageTest, OnlyAScoreOfTheThirdLevelHasItsOverlay) {
  auto score = Templates::Make<FloatingScore>("FloatingScore");
  auto labels = score->Object()->GetAllBelow<Text>();
  EXPECT_FLOAT_EQ(score->Init("900", 3, 0.5f), 1.5f);
  _board.StepSeconds(0.4);
  EXPECT_FALSE(labels.at(0)->IsEnabled());
  _board.StepSeconds(0.2);
  EXPECT_TRUE(labels.at(0)->IsEnabled() && labels.at(1)->IsEnabled());
  score->Init("50", 2, 0);
  _board.Step(2);
  EXPECT_EQ(labels.at(0)->GetText(), "50");
  EXPECT_FALSE(labels.at(1)->IsEnabled());
}

TEST_F(StageTest, TheFirstOverrideThatNamesARegionGivesItsBackground) {
  ContentFiles::Add("test", {{"Templates/Tested.json", R"({"rect": {}, "sprite": "cloud",
      "GameBoardBackground": {"backgroundImage": ".", "overrides": [
        {"regionRange": [5, 9], "overrideRegion": 3}, {"regionRange": [7, 10], "overrideRegion": 4}]}})"}});
  auto background = Templates::Make<GameBoardBackground>("Tested");
  for (auto [region, shown] : {std::pair(4, 4), {5, 3}, {7, 3}, {9, 3}, {10, 4}, {11, 11}})
    EXPECT_EQ(background->BackgroundOf(region), Format("BOARD_BACKGROUND_{0}", shown));
  EXPECT_EQ(background->Get<Image>()->GetSprite().Key(), "back_level");
}

TEST_F(StageTest, ThePicturesOfWhatComesLaterAreLoadedWithTheLevel) {
  _pools->PreAllocateLevel =
      std::make_shared<LevelProfile>(LevelSketch({"R R gift(m2)"}).Preset("climber", 5).Profile());
  _pools->AllocateNextBoard();
  EXPECT_EQ(_pools->InstanceCount("TwoLayeredNonMatchableMovable"), 1);
  EXPECT_GT(_pools->InstanceCount("Pfx_GB_Blocker_Cookie_Burst_01"), 0) << "and what it shows";
  ASSERT_EQ(_pools->InstanceCount("ClimbingCollectible"), 1);
  auto lift = _pools->GetObjectFromPool("ClimbingCollectible")->Object();
  EXPECT_TRUE(lift->Find("Body/Frame")->Get<SpriteRenderer>()->GetSprite().IsLoaded());
}

}  // namespace
