#include "Scripts/LevelEditor/Tools/CellTools.h"

#include <gmock/gmock.h>

#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/LevelEditor/Grid/CellTexts.h"
#include "Scripts/LevelEditor/HeadlessBoard.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"
#include "Scripts/LevelEditor/Tools/ToolOption.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using CellTools::Change;
using testing::StartsWith;

ToolChoice Chosen(std::string tool, std::string kind = "", std::string detail = "",
                  std::string direction = "") {
  ToolChoice choice;
  choice.FirstLevelMode = std::move(tool);
  choice.SecondLevelMode = std::move(kind);
  choice.ThirdLevelMode = std::move(detail);
  choice.FourthLevelMode = std::move(direction);
  return choice;
}

/// A new board of 9 x 9, with clicks on it.
class CellToolsTest : public testing::Test {
 protected:
  Change Click(const ToolChoice& choice, int row, int column) {
    return CellTools::Use(_board, choice, {row, column});
  }
  std::string PieceAt(int row, int column) const {
    const BoardPieceInfo* piece = _board.BoardPieces.At(row, column);
    return piece ? PieceTokens::Write(*piece) : "none";
  }
  bool HasSlot(int row, int column) const { return _board.Slots.At(row, column) != nullptr; }

  BoardProfile _board = BoardProfile::GenerateNewBoard(9, 9);
};

using Offer = std::pair<std::string_view, std::string_view>;

std::vector<Offer> OfferedBlockers() {
  std::vector<Offer> offers;
  for (const ToolOption& option : ToolOption::All())
    if (option.tool.starts_with("Blocker")) offers.emplace_back(option.tool, option.kind);
  return offers;
}

class BlockerToolTest : public CellToolsTest, public testing::WithParamInterface<Offer> {};

TEST_P(BlockerToolTest, PutsItsPieceIntoALevelThatIsSavedReadAndPlayed) {
  const ToolOption& option = *ToolOption::Find(GetParam().first, GetParam().second);
  std::vector<std::string> details = option.Details();
  ToolChoice choice = Chosen(std::string(option.tool), std::string(option.kind),
                             details.empty() ? "" : details.front(), "Left");
  choice.ChainBlockerIdentifier = 1;
  ASSERT_EQ(Click(choice, 4, 4), Change::Board);
  const std::string placed = PieceAt(4, 4);
  EXPECT_THAT(placed, StartsWith(option.token.substr(0, option.token.find_first_of("(:"))));

  LevelProfile level = LevelProfile::GenerateRandomLevel(1);
  level.SingleLevelData.FirstBoard() = _board;
  level = LevelDataParser::ParseLevelString(LevelDataParser::GetLevelString(level));
  _board = level.SingleLevelData.FirstBoard();
  EXPECT_EQ(PieceAt(4, 4), placed);
  TestEngine engine;
  HeadlessBoard board(engine);
  board.Start(level, 1);
  for (int move = 0; move < 4; ++move) EXPECT_TRUE(board.PlayAutomatedMove());
}

INSTANTIATE_TEST_SUITE_P(Blockers, BlockerToolTest, testing::ValuesIn(OfferedBlockers()));

TEST_F(CellToolsTest, APieceIsAsItWasChosenAndHoldsWhatWasThere) {
  struct Case {
    const char *tool, *kind, *detail, *token;
  };
  for (const auto& [tool, kind, detail, token] : {
           Case{"Piece", "MatchFive", "Blue", "*B"},
           {"Blocker", "MLayeredImmovable", "3", "k3"},
           {"Blocker", "ObjectCreator", "", "gift(R)"},
           {"Blocker", "ColorImmovable", "Blue", "rockB"},
           {"Blocker2", "DualColorMovable", "R | B", "dualRB"},
           {"Blocker2", "1x2MLayerIM", "4", "butter:d"},
           {"Blocker3", "RetractingLeft", "4", "waffle4:l"},
           {"Blocker4", "GemCollector", "Orange", "jar1O:l"},
           {"Blocker5", "2x2Showcase", "", "case(R,?,?,?)"},
           {"Blocker5", "Frost", "2", "frost2(R)"},
           {"Blocker5", "FrostBerry", "3", "frost3(berry)"},
       }) {
    _board = BoardProfile::GenerateNewBoard(9, 9);
    Click(Chosen("Piece", "Gem", "Red"), 4, 4);
    Click(Chosen(tool, kind, detail, "Left"), 4, 4);
    EXPECT_EQ(PieceAt(4, 4), token);
  }
}

TEST_F(CellToolsTest, ALargeBlockerTakesItsCellsAndIsNotPutWhereItDoesNotFit) {
  Click(Chosen("Blocker", "TwoByTwoImmovable"), 5, 2);
  EXPECT_EQ(PieceAt(5, 2), "macarons");
  for (auto [row, column] : {std::pair(5, 3), std::pair(4, 3), std::pair(4, 2)})
    EXPECT_EQ(PieceAt(row, column), "none");
  Click(Chosen("Blocker3", "RetractingUp", "3"), 2, 4);
  EXPECT_EQ(PieceAt(5, 4), "none");
  EXPECT_EQ(PieceAt(6, 4), "?");

  Click(Chosen("Blocker", "TwoByTwoImmovable"), 0, 6);
  EXPECT_EQ(PieceAt(0, 6), "?");
  EXPECT_EQ(PieceAt(0, 7), "none");  // cleared before the cell below was found missing
}

TEST_F(CellToolsTest, ToolsWaitUntilAllThatTheyNeedIsChosen) {
  for (const ToolChoice& choice :
       {Chosen(""), Chosen("Slot"), Chosen("Piece", "Gem"), Chosen("Blocker"), Chosen("Spawner"),
        Chosen("Blocker5", "Frost"), Chosen("Blocker4", "GemCollector", "", "Left"),
        Chosen("Blocker4", "GemCollector", "Red")})
    EXPECT_EQ(Click(choice, 4, 4), Change::None) << choice.SecondLevelMode;
}

TEST_F(CellToolsTest, GemCollectorsAreFilledInTheOrderOfTheirPlacing) {
  ToolChoice jar = Chosen("Blocker4", "GemCollector", "Red", "Up");
  Click(jar, 3, 3);
  Click(jar, 3, 5);
  EXPECT_EQ(PieceAt(3, 5), "jar2R:u");
}

TEST_F(CellToolsTest, ASecondClickTakesBackWhatAFirstOneHasPut) {
  ToolChoice jelly = Chosen("Jelly"), collector = Chosen("Collector"),
             slot = Chosen("Slot", "VisibleSlot");
  for (bool isThere : {true, false}) {
    Click(jelly, 1, 1);
    Click(collector, 1, 1);
    Click(slot, 2, 2);
    EXPECT_EQ(_board.BehindBoardPieces.At(1, 1) != nullptr, isThere);
    EXPECT_EQ(_board.Collectors.At(1, 1) != nullptr, isThere);
    EXPECT_EQ(HasSlot(2, 2), !isThere);
  }
}

TEST_F(CellToolsTest, ASpawnerBlockerDeliversThePieceInWhosePlaceItStands) {
  ToolChoice choice = Chosen("Spawner", "SpawnerBlocker");
  choice.SpawnBlockerRate = 4;
  EXPECT_EQ(Click(choice, 8, 3), Change::Board);  // takes the spawner that is there
  EXPECT_EQ(Click(choice, 8, 3), Change::None);   // nothing can lie above it
  Click(Chosen("Blocker", "MLayeredMovable", "2"), 7, 3);
  Click(choice, 7, 3);
  const SpawnerInfo* spawner = _board.Spawners.At(7, 3);
  ASSERT_TRUE(spawner);
  EXPECT_EQ(PieceAt(7, 3), "?");
  EXPECT_FALSE(HasSlot(8, 3));
  EXPECT_EQ(CellTexts::AboutSpawnerBlocker(*spawner),
            "Spawner Blocker Info \n\n Piece Spawnrate: \nNoColor MultiLayeredBlocker 2: 1/4\n");
  EXPECT_EQ(CellTexts::AboutSpawnerBlocker({.SpawnerBlockerRate = 2}),
            "Spawner Blocker Info \n\n Piece Spawnrate: \n");
}

TEST_F(CellToolsTest, APortalIsJoinedByTwoClicksAndGoesWithEitherEnd) {
  ToolChoice portal = Chosen("Portals");
  Click(portal, 3, 3);
  EXPECT_TRUE(PortalAt(_board, {3, 3})->IsInlet);
  Click(portal, 6, 6);
  EXPECT_FALSE(PortalAt(_board, {6, 6})->IsInlet);
  Click(portal, 1, 1);
  EXPECT_EQ(_board.Portals.size(), 2u);
  Click(portal, 6, 6);
  EXPECT_FALSE(PortalAt(_board, {3, 3}));
  EXPECT_EQ(PortalAt(_board, {1, 1})->Index, 0);
}

TEST_F(CellToolsTest, ARowHasOneFanAtMost) {
  ToolChoice fan = Chosen("Fans");
  EXPECT_EQ(Click(fan, 4, 4), Change::None);
  Click(fan, 4, 7);
  EXPECT_FALSE(HasSlot(4, 8));
  Click(fan, 4, 1);
  ASSERT_EQ(_board.Fans.size(), 1u);
  EXPECT_EQ(_board.Fans[0].Direction, Direction::Right);
  EXPECT_FALSE(HasSlot(4, 0));
  Click(fan, 4, 1);
  EXPECT_TRUE(_board.Fans.empty());
}

TEST(CellTexts, LabelsTellWhatAPieceIs) {
  const std::pair<const char*, const char*> cases[] = {
      {"k3", "3IM"},
      {"m2", "2M"},
      {"jawR", "CC(Red)"},
      {"donutB", "CM(Blue)"},
      {"rockB", "CI(Blue)"},
      {"dualRB", "Red|Blue"},
      {"butter:d", "1X2_4LIM"},
      {"butter:r", "2X1_4LIM"},
      {"waffle3:u", "3LRetU"},
      {"gift", "OC(Null)"},
      {"gift(R)", "OC(RedGem)"},
      {"climber", "Climbing\nCollectible"},
      {"plus3", "+3Moves"},
      {"jarR:l", "Left Gem\nCollector"},
      {"souffle", "2HitM"},
      {"honey", "Spreader"},
  };
  for (auto [token, label] : cases)
    EXPECT_EQ(CellTexts::LabelOf(PieceTokens::Read(token)), label) << token;
}

TEST(ToolChoice, SpawnersDeliverOnlyWhatFalls) {
  auto spawned = [](const ToolChoice& choice) {
    auto piece = choice.SpawnablePiecefromOptions();
    return piece ? PieceTokens::Write(*piece) : "none";
  };
  EXPECT_EQ(spawned(ToolChoice()), "none");
  EXPECT_EQ(spawned(Chosen("Piece", "MatchFive")), "none");
  EXPECT_EQ(spawned(Chosen("Piece", "MatchFive", "Red")), "*R");
  EXPECT_EQ(spawned(Chosen("Blocker", "MLayeredMovable", "2")), "m2");
  EXPECT_EQ(spawned(Chosen("Blocker", "MLayeredImmovable", "2")), "none");
  EXPECT_EQ(spawned(Chosen("Blocker2", "DualColorMovable", "R | Y")), "dualRY");
  EXPECT_EQ(spawned(Chosen("Blocker4", "ColorImprintMovable")), "none");
}

}  // namespace
