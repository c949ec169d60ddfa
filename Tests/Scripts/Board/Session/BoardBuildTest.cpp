#include <gmock/gmock.h>

#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Objects/Collector.h"
#include "Scripts/Board/Model/Portal.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardBuilder.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using Status = HeadlessBoard::Status;

template <class T>
void ExpectAt(const Ref<T>& thing, float x, float y) {
  EXPECT_NEAR(thing->Object()->Position().x, x, 0.001) << thing->Object()->Name();
  EXPECT_NEAR(thing->Object()->Position().y, y, 0.001) << thing->Object()->Name();
}

TEST(BoardBuild, EveryLayerOfACellIsMade) {
  Rows rows{"[R]2 G/1 *B ~", "k3 m2 -- @", "R R # oo"};
  TestBoard board{LevelSketch(rows)};
  EXPECT_EQ(board.Tokens(), rows);
  EXPECT_TRUE(board.Piece(2, 0)->IsCaged);
  EXPECT_EQ(board.Grid().GetSlot(0, 0)->Object()->Name(), "EmptySlotB");
  EXPECT_EQ(board.Grid().GetSlot(0, 1)->Object()->Name(), "EmptySlotW");
  EXPECT_THAT(board.Errors(), testing::IsEmpty());
}

TEST(BoardBuild, ThingsAreLaidOutAroundTheCentre) {
  TestBoard board(LevelSketch({"B G Y B", "R R G Y"}).Portal(0, 0, 1, 3).Collector(0, 2));
  ExpectAt(board.Grid().GetSlot(0, 0), -1.5f, -0.5f);
  ExpectAt(board.Piece(1, 3), 1.5f, 0.5f);
  ExpectAt(board.Grid().GetCollector(0, 2), 0.5f, -1.3f);
  ExpectAt(board.Grid().GetSlot(0, 0)->Tunnel->Portal, -1.5f, -0.5f);
  ExpectAt(board.Grid().GetSlot(1, 3)->Tunnel->Portal, 1.5f, 0.72f);
}

TEST(BoardBuild, APieceOfSeveralCellsStandsInTheirMiddle) {
  EXPECT_EQ(BoardManager::GetPieceOffSet({.Type = BoardPieceType::QuadBlocker}),
            Vector3(0.5f, -0.5f, 0));
  EXPECT_EQ(BoardManager::GetPieceOffSet({.Type = BoardPieceType::TwoSlotImmovable,
                                          .PieceDirection = BoardPieceDirection::Left}),
            Vector3(-0.5f, 0, 0));
}

TEST(BoardBuild, RunsOfPortalsAreCutIntoTwosAndThrees) {
  const std::map<int, std::vector<std::size_t>> cases{{1, {1}},    {3, {3}},       {4, {2, 2}},
                                                      {5, {3, 2}}, {7, {3, 2, 2}}, {8, {2, 3, 3}}};
  for (auto [length, expected] : cases) {
    std::vector<PortalInfo> portals{{1, length, 5, length}};  // beside the run, a row higher
    for (int column = length - 1; column >= 0; --column) portals.push_back({0, column, 5, column});
    std::vector<std::size_t> sizes;
    for (const auto& group : BoardBuilder::GroupPortals(portals)) sizes.push_back(group.size());
    expected.push_back(1);
    EXPECT_EQ(sizes, expected) << length;
  }
}

TEST(BoardBuild, APortalWithoutASlotIsSkipped) {
  TestBoard board(LevelSketch({"B G Y", "# R R"}).Portal(0, 0, 1, 0).Portal(0, 1, 1, 2));
  EXPECT_THAT(board.Errors(), ElementsAre("No slot available for portal"));
  EXPECT_TRUE(board.Grid().GetSlot(0, 1)->Tunnel);
  EXPECT_EQ(board.GetStatus(), Status::Playing);
}

TEST(BoardBuild, SurplusCollectiblesBecomePlainPiecesInTheirCells) {
  LevelSketch level({"@ @ @ @", "R R B G"});
  level.Collectibles(5, 4).Colors("Y").FirstBoard().BoardObjectives.CollectibleInitalCount = 1;
  TestBoard board(level);
  EXPECT_EQ(std::ranges::count(board.Tokens()[0], '@'), 1);
  EXPECT_EQ(std::ranges::count(board.Tokens()[0], 'Y'), 3);
  for (int column = 0; column < 4; ++column) ExpectAt(board.Piece(1, column), column - 1.5f, 0.5f);
}

TEST(BoardBuild, ALevelBeginsWithAMoveOrNotAtAll) {
  TestBoard board(LevelSketch({"R B R B"}));
  EXPECT_TRUE(MatchSolver::GetRandomMove(board.Grid()));
  for (int column = 0; column < 4; ++column) ExpectAt(board.Piece(0, column), column - 1.5f, 0);

  board.Start(LevelSketch({"R B G"}).Profile(), 1);
  EXPECT_EQ(board.GetStatus(), Status::Failed);
  EXPECT_THAT(board.Errors(),
              ElementsAre("Cannot correctly init board with moves, check level settings!"));
}

TEST(BoardBuild, APieceWithoutATemplateIsLeftOut) {
  LevelSketch level({"R R G"});
  level.FirstBoard().BoardPieces.Set(0, 2, {.Type = BoardPieceType::Swapper});
  TestBoard board(level);
  EXPECT_EQ(board.Tokens(), Rows{"R R ."});
  EXPECT_THAT(board.Errors(), Contains(HasSubstr("Piece can't be created")));
  EXPECT_TRUE(
      board.Manager()->ReplacePiece({.newPieceInfo = {.Type = BoardPieceType::Swapper}}).IsDone());
}

TEST(BoardBuild, TheNextLevelGetsNothingOfTheLastOne) {
  LevelSketch level({"[R]1 G/1 oo", "R R k2"});
  TestBoard board(level.Spawners().Portal(0, 0, 1, 2).Collectors());
  int inUse = BoardPoolingManager::Instance()->InUseCount();
  board.Tap(1, 2);
  board.Start(level.Profile(), 1);
  EXPECT_EQ(BoardPoolingManager::Instance()->InUseCount(), inUse);
}

TEST(PieceCreation, TwoColoursAreFoundAlsoWhereOnlyOneFalls) {
  TestBoard board(LevelSketch({"R R"}).Colors("R"));
  // This piece has no template: only the search for its colours must end.
  board.Manager()->CreatePiece({.Type = BoardPieceType::DualColorMovable}, true);
  auto bonus = board.Manager()->CreatePiece(
      {.Type = BoardPieceType::MatchFive, .Color = BoardPieceColor::Rainbow}, true);
  EXPECT_EQ(bonus->Info.SecondaryColor, BoardPieceColor::Red);
}

TEST(PieceCreation, AReplacedPieceLeavesAtOnceAndItsCellIsHeldForTheNewOne) {
  TestBoard board(LevelSketch({"R R G"}));
  Ref<BoardBaseObject> arrived;
  Task<> replacing =
      board.Manager()->ReplacePiece({.newPieceInfo = PlacedAt(LevelSketch::Piece("oo"), 0, 2),
                                     .visualDelay = 0.5f,
                                     .withAnimation = true,
                                     .onComplete = [&](auto piece) { arrived = piece; }});
  EXPECT_EQ(board.Token(0, 2), ".");
  EXPECT_NEAR(board.Grid().GetSlot(0, 2)->LockDuration(), 1.5, 0.001);
  board.StepSeconds(0.6);
  EXPECT_EQ(board.Token(0, 2), "oo");
  EXPECT_FALSE(arrived);
  board.RunUntil([&] { return replacing.IsDone(); });
  ExpectAt(arrived, 1, 0);
}

TEST(PieceCreation, BoostersTakeDifferentFreePlainPiecesAsLongAsThereAreAny) {
  TestBoard board(LevelSketch({"[B]1 R R k1"}));
  std::vector<Task<bool>> flights;
  for (int i = 0; i < 3; ++i) {
    flights.push_back(board.Manager()->ReplaceRandomPiece(
        BoardPieceType::MatchL, BoardPieceColor::NoColor, BoardPieceColor::NoColor));
  }
  board.StepSeconds(2);
  EXPECT_EQ(board.Tokens(), Rows{"[B]1 oo oo k1"});
  EXPECT_TRUE(flights[0].Result() && flights[1].Result());
  EXPECT_FALSE(flights[2].Result());
}

}  // namespace
