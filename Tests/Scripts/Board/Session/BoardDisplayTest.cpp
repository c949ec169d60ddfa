#include <gmock/gmock.h>

#include "Engine/Animation/Figure.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Board/Session/Display/BoardCamera.h"
#include "Scripts/Board/Session/Display/BoardFrameController.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Display/ObjectiveItemComponent.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using enum BoardHUDUpdateEvent::UpdateEvent;

TEST(BoardFrameTest, ChoosesPiecesByTheNeighboursThatAreMissing) {
  using enum Side;
  const std::pair<std::vector<Side>, std::vector<std::string>> cases[] = {
      {{}, {}},
      {{Top, Bottom, Left, Right, TopLeft, TopRight, BottomLeft, BottomRight},
       {"Frame_Outer_Corner_BL", "Frame_Outer_Corner_BR", "Frame_Outer_Corner_TL_Top",
        "Frame_Outer_Corner_TR_Top"}},
      {{Top, TopLeft, TopRight}, {"Frame_Edge_HTL_Top", "Frame_Edge_HTR_Top"}},
      {{Right, TopRight, BottomRight}, {"Frame_Edge_VBR", "Frame_Edge_VTR"}},
      {{Left, TopLeft}, {"Frame_Inner_Corner_BL_Top", "Frame_Edge_VTL"}},
      {{Right}, {"Frame_Inner_Corner_BR_Top", "Frame_Inner_Corner_TR"}},
      {{Bottom, TopLeft}, {}},  // the cells beside a hole frame it
  };
  for (const auto& [missing, pieces] : cases) {
    auto isEmpty = [&](Side side) { return std::ranges::count(missing, side) > 0; };
    EXPECT_THAT(BoardFrameController::ChooseFramePieces(isEmpty),
                testing::UnorderedElementsAreArray(pieces));
  }
}

class BoardDisplayTest : public testing::Test {
 protected:
  void Enter(const ObjectiveCounts& objectives) {
    ASSERT_TRUE(_game.StartToMap());
    LevelManager::Instance().GetLevelProfile(1, [=](std::shared_ptr<LevelProfile> level) {
      level->SingleLevelData.FirstBoard().BoardObjectives.Objectives = objectives;
    });
    MetaGameModeUtils::LoadBoardScene(1);
    BoardFinger(_finger).AwaitFirstMove();
  }
  static BoardHUD& Display() { return *BoardFinger::Level().BoardHUD(); }
  static BoardSessionManager& Session() { return *BoardFinger::Level().CurrentSession(); }
  static std::string_view MascotPlays() {
    return Display().Object()->GetBelow<Figure>()->Playing();
  }

  TestGame _game;
  Fingertip _finger{_game};
};

Rect WorldArea(const char* name) {
  auto corners = World::FindByName(name)->Get<Rectangle>()->WorldCorners();
  return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
}

TEST_F(BoardDisplayTest, EveryScreenShowsTheLargestBoardAndNothingCoversIt) {
  Enter({{"RED_PIECE", 9}});
  constexpr float Reach = 4.75f;
  for (int longer : {1440, 1600, 1728, 1920, 2060, 2220, 2340, 2520}) {
    for (int way = 0; way < 4; ++way) {
      bool isUpright = way % 2;
      SCOPED_TRACE(Format("{0}, way {1}", longer, way));
      _game.GetWindow().Resize(isUpright ? 1080 : longer, isUpright ? longer : 1080);
      Device::SetNotch(way >= 2);
      _game.Step(4);
      Rect view = BoardCamera::Instance()->MainCamera()->View();
      EXPECT_GE(std::min(view.width, view.height), 2 * Reach);
      EXPECT_EQ(view, GameCanvas::Instance()->Canvas()->GetCamera()->View());
      Rect info = WorldArea("Plate"), tray = WorldArea("Tray");
      EXPECT_GE(isUpright ? info.y : -info.Right(), Reach);
      EXPECT_GE(isUpright ? -tray.Top() : tray.x, Reach);
      EXPECT_TRUE(info.x >= view.x && info.Top() <= view.Top());
    }
  }
}

TEST_F(BoardDisplayTest, OnlyAPressThatBeganOnTheBoardMovesThere) {
  Enter({{"RED_PIECE", 9}});
  static int moves;
  Events::AddListener(
      +[](const TouchEvent& touch) { moves += touch.TouchState == TouchPhase::Moved; });
  Vector2 middle = Device::ScreenSize() / 2;
  for (bool beginsOnBoard : {true, false}) {
    moves = 0;
    Vector2 start = beginsOnBoard ? middle + Vector2(40, 0) : Vector2(middle.x, 2);
    _finger.Drag(start, middle - start);
    EXPECT_EQ(moves > 0, beginsOnBoard);
  }
}

TEST_F(BoardDisplayTest, AnObjectiveThatIsOpenedAgainShowsItsNumber) {
  Enter({{"RED_PIECE", 1}, {"BLUE_PIECE", 9}});
  Ref<SceneObject> item = Display().GetObjectiveItem("RED_PIECE")->Object();
  Events::Raise(CollectEvent{.Name = "RED_PIECE"});
  EXPECT_FALSE(Display().IsHUDSynced()) << "it is still in the air";
  ASSERT_TRUE(_game.StepUntil([] { return Display().IsHUDSynced(); }));
  Events::Raise(BoardHUDUpdateEvent{.Event = DECREASE_TARGET_COUNT, .Name = "RED_PIECE"});
  EXPECT_TRUE(item->Find("Check")->IsOn());
  EXPECT_FALSE(item->Find("Count")->IsOn());

  Session().IncreaseObjectives("RED_PIECE");
  EXPECT_TRUE(Display().IsHUDSynced());
  EXPECT_FALSE(item->Find("Check")->IsOn());
  EXPECT_TRUE(item->Find("Count")->IsOn());
}

TEST_F(BoardDisplayTest, AFifthObjectiveHasNoItemAndHoldsNothingUp) {
  Enter({{"RED_PIECE", 9},
         {"BLUE_PIECE", 9},
         {"GREEN_PIECE", 9},
         {"YELLOW_PIECE", 9},
         {"PURPLE_PIECE", 9}});
  EXPECT_FALSE(Display().GetObjectiveItem("PURPLE_PIECE"));
  Events::Raise(CollectEvent{.Name = "PURPLE_PIECE"});
  EXPECT_TRUE(Display().IsHUDSynced());
}

TEST_F(BoardDisplayTest, BurstsOnAnItemKeepTheirDistanceAndOutliveIt) {
  Enter({{"RED_PIECE", 9}});
  Ref<ObjectiveItemComponent> item = Display().GetObjectiveItem("RED_PIECE");
  Ref<SceneObject> effects = item->Object()->Find("Effects");
  for (double wait : {0.1, 0.2, 0.1}) {
    Display().PlayObjectiveItemFX(item);
    _game.StepSeconds(wait / Clock::Scale());
  }
  ASSERT_EQ(effects->ChildCount(), 2);
  Ref<SceneObject> burst = effects->Child(1);
  Display().CleanUpUI();
  _game.Step(2);
  EXPECT_TRUE(burst) << "it belongs to its pool";
}

TEST_F(BoardDisplayTest, TheLevelNumberAndTheGlowShowOnlyWhenAskedFor) {
  Enter({{"RED_PIECE", 9}});
  Ref<Particles> glow = World::FindByName("Moves")->GetBelow<Particles>();
  EXPECT_FALSE(World::FindByName("LevelNumber") || glow->IsAlive());

  Display().ShowLevelNumber(true);
  Display().TurnWinTrailGlowOn();
  _game.StepSeconds(1);
  EXPECT_EQ(World::FindByName("LevelNumber")->GetBelow<Text>()->GetText(), "1");
  EXPECT_GT(glow->Count(), 0);
  Display().TurnWinTrailGlowOff(true);
  EXPECT_FALSE(glow->IsAlive());
}

TEST_F(BoardDisplayTest, TheMascotWorriesUntilThereAreMovesAgain) {
  Enter({{"RED_PIECE", 90}});
  Session().SetMoves(3);
  Session().DecreaseMoves();
  _game.StepSeconds(2);
  Session().SetMoves(3);
  EXPECT_EQ(MascotPlays(), "Joy_Concern_Loop");
  Session().SetMoves(7);
  EXPECT_EQ(MascotPlays(), "Joy_Refill_Moves");

  Display().StartJoyHUDState(BoardHUD::JoyState::Outro);
  Display().StartJoyHUDState(BoardHUD::JoyState::Concern);
  EXPECT_EQ(MascotPlays(), "Joy_Outro") << "who has left stays away";
}

}  // namespace
