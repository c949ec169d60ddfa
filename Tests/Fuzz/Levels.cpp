// Level files, which can be downloaded, and sketches, which the level editor opens.

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/LevelEditor/Checks/LevelCheck.h"
#include "Scripts/LevelEditor/HeadlessBoard.h"
#include "Scripts/LevelEditor/Sketches/SketchFile.h"
#include "Tests/Engine/TestEngine.h"
#include "Tests/Fuzz/Seeds.h"
#include "Tests/Fuzz/Target.h"

namespace {

std::vector<std::string> SomeLevels() {
  constexpr std::size_t EachOf = 5;
  return Seeds::Some({"Content/Levels", "Hosted/Files/Levels"}, EachOf);
}

/// Plays a few automated moves. Now and then, checks that a good level can still be played.
void Play(const LevelProfile& level) {
  constexpr int Moves = 4, PlaysBetweenGoodOnes = 50;
  static auto& engine = *new TestEngine;
  static auto& board = *new HeadlessBoard(engine);
  board.Hurry();
  board.Start(level, 1);
  for (int move = 0; move < Moves && board.PlayAutomatedMove(); ++move) {
  }
  static const LevelProfile good = LevelDataParser::ParseLevelString(SomeLevels().front());
  if (static int plays = 0; ++plays % PlaysBetweenGoodOnes != 0) return;
  board.Start(good, 1);
  Require(board.PlayAutomatedMove(), "After a bad level a good one cannot be played");
}

void PlayLevel(std::string_view file) {
  LevelProfile level;
  try {
    level = LevelDataParser::ParseLevelString(file);
  } catch (const LevelFormatError&) {
    return;
  }
  std::string written = LevelDataParser::GetLevelString(level);
  std::string again = LevelDataParser::GetLevelString(LevelDataParser::ParseLevelString(written));
  Require(written == again, "A level is not written as it was read");
  Play(level);
}

void CheckLevel(std::string_view file) {
  try {
    LevelCheck::FaultsOf(LevelDataParser::ParseLevelString(file));
  } catch (const LevelFormatError&) {
  }
}

void ReadSketch(std::string_view file) {
  try {
    LevelCheck::FaultsOf(SketchFile::Parse(file, 21));
  } catch (const std::invalid_argument&) {
  }
}

std::vector<std::string> SomeSketches() { return Seeds::Some({"Content/Sketches/Levels"}, 5); }

using enum Target::Form;

const Targets levels({{"level", Json, PlayLevel, SomeLevels},
                      {"level-check", Json, CheckLevel, SomeLevels},
                      {"sketch", Bytes, ReadSketch, SomeSketches}});

}  // namespace
