#include <gtest/gtest.h>

#include "Engine/Drawing/Layers.h"
#include "Engine/Scene/World.h"
#include "Scripts/Board/Model/Constants.h"
#include "Scripts/Board/Session/BoardPoolingManager.h"
#include "Scripts/Effects/Bolt.h"
#include "Scripts/Effects/VFXManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using Names = std::vector<std::string>;

void ExpectSeconds(const std::vector<float>& seconds, const std::vector<float>& expected) {
  ASSERT_EQ(seconds.size(), expected.size());
  for (std::size_t i = 0; i < seconds.size(); ++i) EXPECT_NEAR(seconds[i], expected[i], 1e-4) << i;
}

/// How many of the effects in use are no piece's own.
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
  for (const char* pair :
       {"-- G", "oo G", "*R G", "-- ||", "oo oo", "-- oo", "*R *G", "*R ||", "oo *B"}) {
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

TEST(BonusEffects, ArcsAnswerTheirTimesAndGiveEveryBoltBack) {
  TestBoard board(LevelSketch({"R R R R"}), {.silent = false});
  Pieces all = board.Grid().GetAllPieces();
  // From a cell of the board, and from one that is not there.
  for (int row : {0, 5}) {
    ExpectSeconds(
        VFXManager::Instance()->CreateArcs(all[0], {row, 0}, all, BoardPieceColor::Red, 0),
        {0.25f, 0.32f, 0.39f, 0.46f, 1.06f});
    EXPECT_EQ(World::FindAll<Bolt>().size(), row == 0 ? 3u : 0u);
    board.Step(60);
    EXPECT_EQ(LooseEffects(), 0);
  }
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
