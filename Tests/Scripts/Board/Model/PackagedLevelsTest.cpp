#include <gmock/gmock.h>

#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardPieceContentManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using namespace BoardPieceUtilities;

constexpr int LevelCount = 20;

/// How often each objective can be counted on a board.
ObjectiveCounts Supply(const BoardProfile& board) {
  constexpr int Endless = 10'000;
  ObjectiveCounts supply;
  auto add = [&](const BoardPieceInfo& piece, int times) {
    if (piece.Type == BoardPieceType::Collectible) supply[COLLECTIBLE_OBJECTIVE_NAME] += times;
    if (piece.Type != BoardPieceType::MultiLayeredBlocker) return;
    supply[piece.IsMovable ? ToText(piece.Layer) + "LAYERED_MOVABLE_BLOCKER"
                           : "IMMOVABLE_BLOCKER"] += times * piece.Layer;
  };
  for (const auto& piece : board.BoardPieces.All()) {
    bool keepsComing =
        piece.Type == BoardPieceType::Collectible && board.Spawners.At(piece.Row, piece.Column);
    add(piece, keepsComing ? Endless : 1);
  }
  for (const auto& spawner : board.Spawners.All()) {
    if (const BoardPieceInfo* piece = spawner.GetSpawnerBlockerPieceInfo()) add(*piece, Endless);
  }
  for (const auto& wrapper : board.BehindBoardPieces.All())
    supply["JELLY_BLOCKER"] += wrapper.Layer;
  supply["CAGE_BLOCKER"] = static_cast<int>(board.AboveBoardPieces.All().size());
  for (int i = 0; i < std::ssize(board.ColorWeights); ++i) {
    if (board.ColorWeights[i] > 0) supply[GetRegularPieceID(ColorAtIndex(i))] = Endless;
  }
  return supply;
}

void ExpectSound(const SingleLevelProfile& level) {
  const BoardProfile& board = level.FirstBoard();
  const LevelObjective& goals = board.BoardObjectives;
  EXPECT_NE(level.GameType, GameMode::None);
  EXPECT_THAT(goals.Objectives.Size(), testing::AllOf(testing::Ge(1), testing::Le(4)));
  ObjectiveCounts supply = Supply(board);
  for (const auto& [id, count] : goals.Objectives) EXPECT_LE(count, supply.CountOf(id)) << id;
  if (goals.Objectives.Contains(COLLECTIBLE_OBJECTIVE_NAME)) {
    EXPECT_EQ(level.GameType, GameMode::Collection);
    EXPECT_TRUE(goals.CollectibleInitalCount > 0 && !board.Collectors.IsEmpty());
  }

  for (const BoardPieceInfo& piece : board.BoardPieces.All()) {
    EXPECT_TRUE(board.Slots.At(piece.Row, piece.Column));
    EXPECT_NE(BoardPieceContentManager::Instance()->GetTemplateName(piece), "");
    // It would be given a drawn colour, and join groups of that.
    EXPECT_TRUE(piece.Type == BoardPieceType::Gem || piece.Color != BoardPieceColor::RandomColor);
  }
  for (const PortalInfo& portal : board.Portals) {
    EXPECT_TRUE(board.Slots.At(portal.InletRow, portal.InletColumn) &&
                board.Slots.At(portal.OutletRow, portal.OutletColumn));
  }
}

TEST(PackagedLevels, AreAllThereAfterStartUpAndAskOnlyForWhatTheyHold) {
  TestGame game;
  ASSERT_TRUE(game.StartToTitle());
  int highest = GameManager::Instance()->LevelDataManager().HighestAvailableLevelId();
  ASSERT_EQ(highest, LevelCount);
  for (int id = 1; id <= highest; ++id) {
    SCOPED_TRACE(Format("level {0}", id));
    LevelManager::Instance().GetLevelProfile(id, {});
    auto level = LevelManager::Instance().CurrentLevelInfo();
    ASSERT_TRUE(level && level->LevelID == id);
    ExpectSound(*level);
  }
}

/// The hardest level is won in two plays of five, so one that is lost this often is broken.
bool IsWonSoon(HeadlessBoard& board, const SingleLevelProfile& level) {
  constexpr int MostPlays = 20;
  for (int seed = 1; seed <= MostPlays; ++seed) {
    board.Start({.SingleLevelData = level}, seed);
    while (board.PlayAutomatedMove()) continue;
    if (board.GetStatus() == HeadlessBoard::Status::Won) return true;
  }
  return false;
}

TEST(PackagedLevels, TheAutomatedPlayerWinsEach) {
  TestBoard board(PackagedLevel(1));
  for (int id = 1; id <= LevelCount; ++id) {
    EXPECT_TRUE(IsWonSoon(board, PackagedLevel(id))) << "level " << id;
    ASSERT_THAT(board.Errors(), testing::IsEmpty()) << "level " << id;
  }
}

}  // namespace
