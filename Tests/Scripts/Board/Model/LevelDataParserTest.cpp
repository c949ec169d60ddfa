#include "Scripts/Board/Model/Levels/LevelDataParser.h"

#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Scripts/Board/Model/Levels/Level.h"

namespace {

using namespace LevelDataParser;

std::string WithBoard(const std::string& board) { return R"({"LD": {"LB": [)" + board + "]}}"; }
BoardProfile ReadBoard(const std::string& board) {
  return ParseLevelString(WithBoard(board)).SingleLevelData.FirstBoard();
}
std::string Repeated(const std::string& text, int times) {
  std::string all;
  while (times-- > 0) all += text;
  return all;
}

TEST(LevelFile, EveryMemberSurvivesReadingAndWriting) {
  const char* file = R"({
    "LD": {"LevelID": 7, "LB": [{"RC": 1, "CC": 2,
        "SL": [[{}, {"GD": 1, "In": true}]],
        "BP": [[{"L": 3, "Type": 13, "C": 8, "Mat": false, "Mov": false, "PTC": {"C": 2, "StP": null},
                 "StP": [null, {"StP": null}], "SC": 1, "ThirdColor": 2, "PD": 3}, null]],
        "S": [[null, {"Spc": true, "CW": [1, 0.1], "PPSP": [{"Key": {"StP": null}, "Value": 0}],
                      "SpawnerBlockerRate": 0}]],
        "BBP": [[{"L": 1, "Type": 8, "C": 8}, null]],
        "ABP": [[{"L": 1, "Type": 20, "BonusToCreate": {"Type": 3, "StP": null}}, null]],
        "CL": [[{"CT": 9}, {}]],
        "PO": [{"IR": 0, "IC": 0, "OR": 0, "OC": 1}], "F": [{"Row": 0, "Column": 1, "D": 2}],
        "CW": [1, 2, 0, 0, 0.5, 1], "SQ": [{"Type": 1, "StP": null}],
        "PPSP": [{"Key": {"Type": 2, "StP": null}, "Value": 2.5}],
        "LO": {"Ob": {"RED_PIECE": 3, "BLUE_PIECE": 4}, "CMA": 2, "CIC": 1}}],
      "M": 30, "GT": 2, "LPCW": [1, 1], "LPO": {}, "PBMD": 1, "Variant": 0, "AppliedMoveDelta": 2,
      "RemoteConfigAdjustment": {"M": 2, "Goals": {"RED_PIECE": -1}, "CW": [0.25]},
      "LevelMoveAdjustment": 3, "DLTLevelCurve": {"0": 1.5}},
    "OD": 4, "IH": true, "AB": [1, 6], "PB": [1000], "PBMD": 1,
    "LevelVariants": {"EASY": {"LevelID": 0, "LB": [{"F": null, "LO": null}], "M": 9, "LPCW": null,
      "LPO": null, "PBMD": 0, "Variant": 2, "AppliedMoveDelta": 0, "RemoteConfigAdjustment": null,
      "LevelMoveAdjustment": 0, "DLTLevelCurve": null}},
    "VariantTypes": [0, 2]})";
  LevelProfile level = ParseLevelString(file);
  EXPECT_EQ(level.SingleLevelData.FirstBoard().BoardPieces.At(0, 0)->PieceToCreate->Name(),
            "RedGem");
  std::string written = GetLevelString(level);
  EXPECT_TRUE(ParseJson(written) == ParseJson(file)) << written;
  EXPECT_EQ(written.find_first_of(" \n"), written.npos);
}

TEST(LevelFile, WhatIsLeftOutIsMadeUp) {
  BoardProfile board = ReadBoard(
      R"({"BP": [[null, {"C": 1}], [{}, null]], "CW": [2, 3], "SQ": [null, {}], "LO": null})");
  EXPECT_EQ(std::pair(board.RowCount, board.Slots.ColumnCount()), std::pair(9, 9));
  const BoardPieceInfo& blue = *board.BoardPieces.At(0, 1);
  EXPECT_EQ(std::tuple(blue.Name(), blue.Row, blue.Column), std::tuple("BlueGem", 0, 1));
  EXPECT_EQ(board.BoardPieces.At(1, 0)->Row, 1);
  EXPECT_EQ(board.BoardPieces.At(8, 8), nullptr);
  EXPECT_THAT(board.ColorWeights, testing::ElementsAre(2, 3, 0, 0, 0, 0));
  EXPECT_EQ(board.SpawnQueue.size(), 1u);
  EXPECT_TRUE(board.BoardObjectives.Objectives.IsEmpty());
}

TEST(LevelFile, MembersGoByTheirShortNamesInAnyCase) {
  auto moves = [](const std::string& members) {
    return ParseLevelString(R"({"LD": {"LB": [{}], )" + members + "}}").SingleLevelData.Moves;
  };
  EXPECT_EQ(moves(R"("m": 5)"), 5);
  EXPECT_EQ(moves(R"("m": 5, "M": 6)"), 6);
  EXPECT_EQ(moves(R"("Moves": 5, "SP": ["anything"])"), 30);
}

TEST(LevelFile, OneWithAFaultIsRefusedWithTheReason) {
  const std::pair<std::string, std::string> cases[] = {
      {R"({"LD": )", "line 1"},
      {"null", "expected named members"},
      {"{}", "there is no board"},
      {WithBoard(""), "there is no board"},
      {R"({"LD": {"LB": [{}]}, "LevelVariants": {"EASY": {}}})", "there is no board"},
      {WithBoard(R"({"RC": "9"})"), "LD: LB: RC: expected a whole number"},
      {WithBoard(R"({"RC": 4294967305})"), "expected a whole number"},
      {R"({"LD": {"LB": [{}], "M": 2147483647}})", "so many moves"},
      {WithBoard(R"({"RC": -1})"), "this size"},
      {WithBoard(R"({"RC": 50000, "CC": 50000})"), "this size"},
      {WithBoard(R"({"SL": [[)" + Repeated("{},", 999) + "{}]]}"), "this size"},
      {WithBoard(R"({"SL": [[{}, {}], [{}]]})"), "the rows differ in length"},
      {WithBoard(R"({"BP": [[{"Mov": 0}]]})"), "Mov: expected true or false"},
      {WithBoard(R"({"SQ": [)" + Repeated(R"({"PTC": )", 50000) + "{}" + Repeated("}", 50000) +
                 "]}"),
       "line 1"},
  };
  for (const auto& [file, reason] : cases) {
    EXPECT_THAT([&] { ParseLevelString(file); },
                testing::ThrowsMessage<LevelFormatError>(testing::HasSubstr(reason)))
        << file.substr(0, 80);
  }
}

}  // namespace
