// Each kind of piece has a small board, which any taps win if there are enough moves. It is played
// again with the pieces that the pools took back.

#include <filesystem>
#include <random>

#include <gmock/gmock.h>

#include "Engine/Storage/Files.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Board/Session/Pools/LevelPictures.h"
#include "Scripts/LevelEditor/Sketches/SketchFile.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

const char* const SamplesFolder = "Content/Sketches/Samples";

std::vector<std::string> SampleNames() {
  std::vector<std::string> names;
  for (const auto& file : std::filesystem::directory_iterator(Files::Packaged(SamplesFolder)))
    names.push_back(file.path().stem());
  return names;
}

/// Returns the board before each tap.
Rows Win(TestBoard& board) {
  Rows story;
  std::mt19937 dice(1);
  while (board.GetStatus() == TestBoard::Status::Playing) {
    board.ComeToRest();
    story.push_back(testing::PrintToString(board.Tokens()));
    auto moves = MatchSolver::GetPossibleMoves(board.Grid());
    if (moves.empty()) break;
    const BoardPieceInfo& piece = moves[dice() % moves.size()].MatchedPieces[0]->Info;
    if (!board.Tap(piece.Row, piece.Column)) break;
  }
  EXPECT_EQ(board.GetStatus(), TestBoard::Status::Won) << testing::PrintToString(board.Tokens());
  return story;
}

class SampleBoards : public testing::TestWithParam<std::string> {};

TEST_P(SampleBoards, AreWonWithoutAnErrorAndPlayAlikeWithUsedPieces) {
  SingleLevelProfile level =
      SketchFile::ReadAnyLevel(Format("{0}/{1}.sketch", SamplesFolder, GetParam())).SingleLevelData;
  level.Moves += 200;
  TestBoard board(level, {.silent = false});
  for (const std::string& name : LevelPictures::PiecesOf(level.FirstBoard()))
    EXPECT_TRUE(BoardPoolingManager::Instance()->CanSupply(name)) << name;
  const Rows story = Win(board);
  board.Start({.SingleLevelData = level}, 1);
  EXPECT_THAT(Win(board), testing::ElementsAreArray(story));
  EXPECT_THAT(board.Errors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(, SampleBoards, testing::ValuesIn(SampleNames()),
                         [](const auto& sample) { return sample.param; });

}  // namespace
