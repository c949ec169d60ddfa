#include <set>

#include <gmock/gmock.h>

#include "Engine/Scene/World.h"
#include "Scripts/Board/Model/Objects/PortalPassenger.h"
#include "Scripts/Board/Model/Portal.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Tests/Scripts/Board/ExpectAllInPlace.h"

namespace {

void ExpectAllInPlaceAndWhole(const TestBoard& board) {
  ExpectAllInPlace(board);
  for (const Ref<BoardBaseObject>& piece : board.Grid().GetAllPieces())
    EXPECT_FALSE(piece->Get<SpriteMask>()->IsEnabled());
}

LevelSketch Portals() {
  return LevelSketch({"G # .", "Y # .", "P # .", "O # #", "# # #", "B B R"}).Portal(2, 0, 5, 2);
}

TEST(PieceFall, GathersSpeedAndKeepsItFromCellToCell) {
  TestBoard board(LevelSketch({"B # #", "R # G", "R # G"}));
  Ref<BoardBaseObject> piece = board.Piece(2, 0);
  board.Touch(0, 0);
  board.RunUntil([&] { return piece->IsMoving; });
  std::vector<float> steps;
  for (float y = piece->Object()->Position().y; piece->TargetSlot;) {
    board.Step();
    float now = piece->Object()->Position().y;
    steps.push_back((std::exchange(y, now) - now) * 36);
  }
  // In 36ths of a cell. The piece starts at 5 cells a second and gains 100 each second; a step
  // stops at a cell's end.
  EXPECT_THAT(steps, testing::Pointwise(testing::FloatNear(0.01f),
                                        std::vector<float>{4, 5, 6, 7, 8, 6, 10, 11, 12, 3}));
}

TEST(PieceFall, ACagedPieceStillArrivesInItsCell) {
  TestBoard board(LevelSketch({"B # #", "R # #", "R # #", "[R]1 # G", ". # G"}));
  board.Tap(2, 0);
  EXPECT_EQ(board.Tokens(), (Rows{". # #", ". # #", ". # #", "[B]1 # G", ". # G"}));
  EXPECT_TRUE(board.Piece(1, 0)->IsCaged);
  ExpectAllInPlaceAndWhole(board);
}

TEST(PieceFall, APiecePutInTheWayOfAFallingOneLetsItPass) {
  TestBoard board(LevelSketch({"B # #", "R # #", "R # #", "R # G", "R # G"}));
  board.Touch(0, 0);
  board.RunUntil([&] { return board.Token(0, 0) == "B"; });
  ASSERT_GT(board.Piece(0, 0)->ShownIn()->Info.Row, 2);
  board.Manager()->ReplacePiece({.newPieceInfo = PlacedAt(LevelSketch::Piece("Y"), 2, 0)});
  board.ComeToRest();
  EXPECT_EQ(board.Token(1, 0), "Y");
  ExpectAllInPlaceAndWhole(board);
}

TEST(PieceFall, PiecesPassAPortalInTheirOrderAndOpenIt) {
  for (bool silent : {true, false}) {
    TestBoard board(Portals(), {.silent = silent});
    board.StepSeconds(0.2);
    EXPECT_EQ(board.Tokens(), (Rows{". # Y", ". # P", ". # O", "G # #", "# # #", "B B R"}));
    EXPECT_TRUE(board.Grid().GetSlot(2, 0)->Tunnel->Portal->IsOpened());
    ExpectAllInPlaceAndWhole(board);
    EXPECT_THAT(board.Errors(), testing::IsEmpty());
  }
}

TEST(PieceFall, WhatSinksIntoAnOpenPortalLooksLikeThePiece) {
  TestBoard board(LevelSketch({"@ # R #", "m2 # R #", "P # R G", "B # R G"}).Portal(0, 0, 3, 2),
                  {.silent = false});
  std::set<std::vector<std::string>> likenesses;
  board.Touch(0, 2);
  for (int frame = 0; frame < 90; ++frame) {
    board.Step();
    for (const Ref<PortalPassenger>& passenger : World::FindAll<PortalPassenger>()) {
      std::vector<std::string> pictures;
      for (const auto& picture : passenger->Object()->GetAllBelow<SpriteRenderer>()) {
        if (picture->GetSprite()) pictures.push_back(picture->GetSprite().Key());
      }
      if (!pictures.empty()) likenesses.insert(pictures);
    }
  }
  EXPECT_EQ(likenesses, (decltype(likenesses){{"piece_purple_base", "piece_purple_symbol"},
                                              {"sandwich_bottom", "sandwich_top"},
                                              {"ginger"}}));
}

TEST(PieceFall, OneThatStillDropsOutOfAPortalTakesATapOnItsCell) {
  TestBoard board(LevelSketch({"P # R P", "B # R G", "# # # G"}).Portal(1, 0, 2, 2),
                  {.silent = false});
  Ref<BoardBaseObject> second = board.Piece(2, 0);
  board.Touch(1, 2);
  board.RunUntil([&] { return board.Piece(2, 2) == second && !second->IsMoving; });
  ASSERT_GT(second->Object()->Position().y, board.Manager()->GetBoardPosition(2, 2).y + 0.5f);
  board.Touch(2, 2);
  EXPECT_EQ(board.Session().MovesMade(), 2);
}

TEST(PieceFall, TakesAsManyFramesWithItsLookAsWithout) {
  auto framesOfAMove = [](bool silent) {
    TestBoard board(
        LevelSketch({"G # R", "Y # R", "P # R", "O # #"}).Spawner(3, 0).Portal(0, 0, 3, 2),
        {.silent = silent});
    std::int64_t start = Clock::Frame();
    board.Tap(3, 2);
    return Clock::Frame() - start;
  };
  EXPECT_EQ(framesOfAMove(false), framesOfAMove(true));
}

TEST(PieceFall, OneThatIsHitBeforeItHasComeInLeavesNothingAboveTheBoard) {
  TestBoard board(LevelSketch({"R # G", "R # G"}).Spawner(1, 0).Colors("B"), {.silent = false});
  float topRow = board.Manager()->GetBoardPosition(1, 0).y;
  board.Touch(0, 0);
  board.RunUntil([&] { return board.Token(0, 0) == "B"; });
  board.Step();
  Ref<BoardBaseObject> piece = board.Piece(0, 0);
  ASSERT_GT(piece->Object()->Position().y, topRow + 1);

  Heard<CollectEvent> heard;
  piece->Matched(false, 0.25f, false);
  EXPECT_FLOAT_EQ(heard.events.at(0).Position.y, topRow);
  piece->Object()->SetPosition({0, topRow + 0.7f, 0});  // as when it is drawn into a new bonus
  board.Step();
  Ref<SpriteMask> mask = piece->Get<SpriteMask>();
  EXPECT_TRUE(mask->IsEnabled());
  EXPECT_NEAR(mask->Area().Top(), -0.2f, 0.001f);
}

TEST(PieceFall, NewPiecesAreNeverSeenAboveTheBoardNorOverEachOther) {
  LevelSketch sketch(std::vector<std::string>(6, "? ? ? ? ?"));
  TestBoard board(sketch.Spawners().Colors("R B G Y").Moves(50), {.silent = false});
  float edge = board.Manager()->GetBoardPosition(5, 0).y + 0.5f;
  int framesOfEntering = 0;
  board.Tests()->CreateAIPlayer();
  for (int frame = 0; frame < 900; ++frame) {
    board.Step();
    for (const Ref<BoardBaseObject>& piece : board.Grid().GetAllPieces()) {
      float y = piece->Object()->Position().y;
      if (!piece->IsMoving) continue;
      if (y > edge - 0.49f) {
        ++framesOfEntering;
        Ref<SpriteMask> mask = piece->Get<SpriteMask>();
        ASSERT_TRUE(mask->IsEnabled());
        ASSERT_NEAR(y + mask->Area().Top(), edge, 0.001f);
      }
      Ref<BoardBaseObject> above = board.Grid().GetPiece(*piece, Side::Top);
      if (above && y < edge) ASSERT_GT(above->Object()->Position().y - y, 0.8f) << frame;
    }
  }
  EXPECT_GT(framesOfEntering, 100);
}

}  // namespace
