#include <gtest/gtest.h>

#include "Engine/App/Device.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardCamera.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Display/ObjectiveItemComponent.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

class ObjectiveFlightsTest : public testing::Test {
 protected:
  void SetUp() override {
    ASSERT_TRUE(_game.StartToMap());
    LevelManager::Instance().GetLevelProfile(1, [](std::shared_ptr<LevelProfile> level) {
      level->SingleLevelData.FirstBoard().BoardObjectives.Objectives = {{"RED_PIECE", 9},
                                                                        {"COLLECTIBLE_PIECE", 9}};
    });
    MetaGameModeUtils::LoadBoardScene(1);
    BoardFinger(_finger).AwaitFirstMove();
  }

  const CollectEvent Collections[3] = {
      {.Name = "RED_PIECE", .Color = BoardPieceColor::Red},
      {.Name = "RED_PIECE", .Color = BoardPieceColor::Red, .SkipTween = true},
      {.Name = "COLLECTIBLE_PIECE",
       .SkipTween = true,
       .IndexOfMultipleEvents = 1,
       .TotalEvents = 1}};
  TestGame _game;
  Fingertip _finger{_game};
};

TEST_F(ObjectiveFlightsTest, TheDisplayCountsWhenTheFlightHasLanded) {
  for (const CollectEvent& collected : Collections) {
    Events::Raise(collected);
    _game.StepSeconds(0.3);
    EXPECT_FALSE(BoardFinger::Level().IsHUDUpdated()) << collected.Name;
    _game.StepSeconds(2);
    EXPECT_TRUE(BoardFinger::Level().IsHUDUpdated()) << collected.Name;
  }
}

TEST_F(ObjectiveFlightsTest, FlightsFindTheirCounterAfterTheScreenHasTurned) {
  const char* flyers[] = {Constants::CollectSwoosh, Constants::CollectEssenceTrail,
                          Constants::GingerbreadCollectEffectName};
  for (std::size_t i = 0; i < std::size(flyers); ++i) {
    Events::Raise(Collections[i]);
    auto items = World::FindAll<PooledItem>();
    auto flyer = std::ranges::find(items, flyers[i],
                                   [](const auto& item) { return item->Object()->Name(); });
    ASSERT_NE(flyer, items.end()) << flyers[i];
    _game.StepSeconds(0.2);
    Device::TurnScreen();
    Vector3 last;
    for (int frame = 0; frame < 200 && !BoardFinger::Level().IsHUDUpdated(); ++frame) {
      last = (*flyer)->Object()->Position();
      _game.Step(1);
    }
    auto counter = BoardFinger::Level().BoardHUD()->GetObjectiveItem(Collections[i].Name);
    EXPECT_LT(Distance(last.Flat(), counter->PicturePosition().Flat()), 1) << flyers[i];
  }
}

TEST_F(ObjectiveFlightsTest, ExtraMovesThatLandTogetherShareOneBurst) {
  auto isBurst = [](const Ref<PooledItem>& item) {
    return item->Object()->Name() == Constants::PlusMovesTweenBurstEffect;
  };
  for (int round = 0; round < 2; ++round) {
    int landed = 0;
    for (int moves : {2, 3})
      VFXManager::Instance()->InitHotStreakExtraMoveTween({}, moves, [&] { ++landed; });
    _game.StepSeconds(2.1 / Clock::Scale());
    EXPECT_EQ(landed, 2);
    EXPECT_EQ(std::ranges::count_if(World::FindAll<PooledItem>(), isBurst), 1) << round;
  }
}

TEST_F(ObjectiveFlightsTest, WithoutAnObjectToFlyTheDisplayCountsAtOnce) {
  VFXManager::SetSilent(true);
  for (const CollectEvent& collected : Collections) {
    Events::Raise(collected);
    EXPECT_TRUE(BoardFinger::Level().IsHUDUpdated()) << collected.Name;
  }
}

TEST_F(ObjectiveFlightsTest, NothingOfALevelLandsInItsRetry) {
  for (const CollectEvent& collected : Collections) Events::Raise(collected);
  _game.StepSeconds(0.1);
  Heard<BoardHUDUpdateEvent> updates;
  BoardFinger::Level().RestartBoard();
  _game.StepSeconds(3);
  for (const BoardHUDUpdateEvent& update : updates.events)
    EXPECT_NE(update.Event, BoardHUDUpdateEvent::UpdateEvent::DECREASE_TARGET_COUNT);
}

TEST_F(ObjectiveFlightsTest, AWeakShakeOfTheBoardDoesNotCutAStrongOneShort) {
  Camera& camera = *BoardCamera::Instance()->MainCamera();
  VFXManager::Instance()->ShakeCameraEffect(0);
  _game.Step(3);
  camera.Shake(0.001f, 0.01f);
  _game.Step(3);
  EXPECT_GT(camera.ShakeOffset().Length(), 0.01f);
  _game.StepSeconds(1);
  EXPECT_EQ(camera.ShakeOffset(), Vector2());
}

}  // namespace
