#include <gtest/gtest.h>

#include "Engine/Drawing/Layers.h"
#include "Engine/Scene/World.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Bursts/Bolt.h"
#include "Scripts/Effects/Bursts/ColorImprintBurstEffect.h"
#include "Scripts/Effects/Bursts/ComboVisuals.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using Names = std::vector<std::string>;

void ExpectSeconds(const std::vector<float>& seconds, const std::vector<float>& expected) {
  ASSERT_EQ(seconds.size(), expected.size());
  for (std::size_t i = 0; i < seconds.size(); ++i) EXPECT_NEAR(seconds[i], expected[i], 1e-4) << i;
}

/// How many effects in use belong to no piece.
int LooseEffects() {
  return std::ranges::count_if(World::FindAll<PooledItem>(), [](const Ref<PooledItem>& item) {
    return item->Object()->Layer() == Layers::Render(Constants::EffectsRaycastLayerName);
  });
}

LevelSketch Around(const std::string& pair) {
  return LevelSketch(std::vector<std::string>{"R G B R Y", "G R Y G B", "B " + pair + " R G",
                                              "Y B G Y R", "R R B G B"})
      .Spawners();
}

}  // namespace

TEST(BonusEffects, LeaveTheBoardAsSilenceDoesAndAllGoBack) {
  for (const char* pair : {"-- G", "oo G", "*R G", "-- ||", "oo oo", "-- oo", "*R *G", "*R ||",
                           "oo *B", "*6 G", "*6 ||"}) {
    SCOPED_TRACE(pair);
    std::vector<Rows> boards;
    for (bool silent : {true, false}) {
      TestBoard board(Around(pair), {.silent = silent});
      Names complaints;
      int listener = Log::Listen([&](const Log::Entry& entry) {
        if (entry.kind >= Log::Kind::Warning) complaints.push_back(entry.text);
      });
      board.Tap(2, 1);
      board.Step(6 * 60);
      Log::StopListening(listener);
      boards.push_back(board.Tokens());
      EXPECT_EQ(LooseEffects(), 0);
      EXPECT_EQ(complaints, Names());
    }
    EXPECT_EQ(boards[0], boards[1]);
  }
}

TEST(BonusEffects, RipplePushesPiecesAwayFromTheBlast) {
  TestBoard board(LevelSketch({"G B Y R", "B Y R G", "Y R G B", "oo G B Y"}), {.silent = false});
  Ref<SceneObject> above = board.Piece(3, 0)->Object()->Find("Body");
  Ref<SceneObject> aslant = board.Piece(2, 1)->Object()->Find("Body");
  board.Touch(0, 0);
  board.RunUntil([&] { return above->LocalPosition().y > 0.05f; });
  EXPECT_NEAR(above->LocalPosition().x, 0, 1e-4);
  EXPECT_GT(aslant->LocalPosition().x, 0.02f);
  EXPECT_GT(aslant->LocalPosition().y, 0.02f);
}

TEST(BonusEffects, ANewBonusTakesItsBurstAlongAndEndsAmongThePieces) {
  TestBoard board(LevelSketch({"R R R R", "R G G B"}), {.silent = false});
  board.Touch(1, 0);
  board.RunUntil([&] { return board.Piece(0, 0) && board.Token(0, 0) != "R"; });
  Ref<SceneObject> bonus = board.Piece(0, 0)->Object();
  EXPECT_TRUE(bonus->Find(Constants::Tier1BonusPieceCreationEffectName));
  board.ComeToRest();
  EXPECT_EQ(bonus->Layer(), Layers::Render(Constants::BoardRaycastLayerName));
  EXPECT_EQ(bonus->GetBelow<RendererGroup>()->SortingLayer(),
            Layers::Sorting(Constants::BoardGemsSortingLayerName));
}

TEST(BonusEffects, NothingFallsThroughAPieceThatGathersInMidFall) {
  TestBoard board(LevelSketch({"B # #", "R # #", "G # #", "G # #", "G R R", "G R R"}),
                  {.silent = false});
  Ref<SceneObject> follower = board.Piece(5, 0)->Object(), red = board.Piece(4, 0)->Object();
  board.Touch(0, 0);
  board.RunUntil([&] { return board.Token(0, 0) == "R"; });
  board.Settle();
  ASSERT_TRUE(board.Piece(0, 0)->IsMoving);
  board.Touch(0, 1);
  for (int frame = 0; frame < 14; ++frame) {
    board.Step();
    EXPECT_GT(follower->Position().y - red->Position().y, 0.7f) << frame;
  }
  EXPECT_EQ(board.Token(0, 0), ".");
}

TEST(BonusEffects, RocketsBeginTheirDanceAsTheyStood) {
  // The picture of the dance points left.
  const Vector3 left(-1, 0), up(0, 1);
  for (const Rows& rows : {Rows{"|| -- G"}, Rows{"|| G", "-- G"}}) {
    TestBoard board(LevelSketch(rows), {.silent = false});
    board.Touch(0, 0);
    board.RunUntil([] { return !World::FindAll<ComboPair>().empty(); });
    Ref<SceneObject> pair = World::FindAll<ComboPair>()[0]->Object()->Find("Stage/Pair/Orbit");
    EXPECT_LT(Distance(pair->Find("First/Picture/Face")->Rotation() * left, up), 0.5f);
    EXPECT_LT(Distance(pair->Find("Second/Picture/Face")->Rotation() * left, left), 0.5f);
  }
}

TEST(BonusEffects, ARocketThatIsTurnedTwiceBeginsAndFiresAsItLay) {
  TestBoard board(LevelSketch({"G B --", "-- oo Y"}), {.silent = false});
  Vector3 cell = board.Piece(1, 2)->Object()->Position();
  board.Touch(0, 1);
  Ref<SceneObject> rocket;
  board.RunUntil([&] {
    for (const Ref<PooledItem>& item : World::FindAll<PooledItem>()) {
      if (item->Object()->Position() == cell && item->Object()->Find("Turn"))
        rocket = item->Object()->Find("Turn");
    }
    return static_cast<bool>(rocket);
  });
  auto isLying = [&] { return std::abs((rocket->Rotation() * Vector3(1, 0)).x) > 0.8f; };
  EXPECT_TRUE(isLying());
  board.Step(12);
  EXPECT_TRUE(isLying());
}

TEST(BonusEffects, AColorBonusIsSeenUntilItBursts) {
  for (const char* line : {"*R G R", "*R -- G R", "*R G G"}) {
    SCOPED_TRACE(line);
    TestBoard board(LevelSketch({line}), {.silent = false});
    auto isThere = [](const char* name) {
      return std::ranges::any_of(World::FindAll<PooledItem>(),
                                 [&](const auto& item) { return item->Object()->Name() == name; });
    };
    board.Touch(0, 0);
    board.RunUntil([&] { return isThere("BonusComboPiece"); });
    board.RunUntil([&] { return !isThere("BonusComboPiece"); });
    EXPECT_TRUE(isThere(Constants::Match5EndExplosion));
  }
}

TEST(BonusEffects, ASplashTakesTheDropsOfItsColor) {
  TestBoard board(LevelSketch({"R R G"}), {.silent = false});
  auto splash =
      VFXManager::Spawn<ColorImprintBurstEffect>("Pfx_GB_Blocker_Color_Imprint_Burst_01", {});
  ASSERT_TRUE(splash);
  using enum BoardPieceColor;
  for (auto [color, drop] : {std::pair{Blue, "drop_blue"}, {Rainbow, "drop_red"}}) {
    splash->Init(color);
    for (const char* part : {"Spray", "Splash"}) {
      const auto& sprites = splash->Object()->Find(part)->Get<Particles>()->OwnData().sprites;
      ASSERT_EQ(sprites.size(), 1u);
      EXPECT_EQ(sprites[0].Key(), drop);
    }
  }
}

TEST(BonusEffects, ArcsAnswerTheirTimesAndGiveEveryBoltBack) {
  TestBoard board(LevelSketch({"R R R R"}), {.silent = false});
  Pieces all = board.Grid().GetAllPieces();
  // From a cell of the board, and from a missing one.
  for (int row : {0, 5}) {
    ExpectSeconds(
        VFXManager::Instance()->CreateArcs(all[0], {row, 0}, all, BoardPieceColor::Red, 0),
        {0.25f, 0.32f, 0.39f, 0.46f, 1.06f});
    EXPECT_EQ(World::FindAll<Bolt>().size(), row == 0 ? 3u : 0u);
    board.Step(60);
    EXPECT_EQ(LooseEffects(), 0);
  }
}

TEST(BonusEffects, TheLastOfManyArcsKeepsItsTime) {
  TestBoard board(LevelSketch(Rows(6, "R R R R R R R R R")), {.silent = false});
  Pieces all = board.Grid().GetAllPieces();
  std::vector<float> times =
      VFXManager::Instance()->CreateArcs(all[0], {0, 0}, all, BoardPieceColor::Red, 0);
  board.Step(static_cast<int>(times.back() * 60));
  EXPECT_EQ(World::FindAll<Bolt>().size(), 0u) << "the pieces burst before their bolts are over";
}

TEST(BonusEffects, GumballShowsPlayToTheirEnd) {
  TestBoard board(LevelSketch({"R R G"}), {.silent = false});
  Ref<VFXManager> effects = VFXManager::Instance();
  using enum BoardPieceColor;
  Vector3 start = board.Piece(0, 0)->Object()->Position();
  std::vector<float> trails =
      effects->LaunchM6Trails(board.Piece(0, 0), {start + Vector3(2, 0)}, Red, 0);
  ASSERT_EQ(trails.size(), 2u);
  EXPECT_NEAR(trails[0], 1.55f, 0.201f);
  EXPECT_EQ(trails[1], trails[0]);
  ExpectSeconds(effects->InitGumballExplosionEffect(start, board.Grid().GetAllPieces(), 0),
                {0.25f, 0.27f, 0.29f, 0.89f});
  effects->FiveAndSix(start, start + Vector3(1, 0), true, Red, Blue, "");
  effects->SixAndSix(false, {"RED_MATCH_SIX_PIECE", "BLUE_MATCH_SIX_PIECE"});
  board.Step(60);
  EXPECT_GT(LooseEffects(), 0);

  board.Step(11 * 60);
  board.Piece(0, 0)->ClearEffects();
  EXPECT_EQ(LooseEffects(), 0);
  EXPECT_EQ(board.Errors(), Names());
}
