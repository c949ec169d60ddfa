#include "Tests/Scripts/Board/TestBoard.h"

#include "Engine/Storage/Files.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelEditor/Sketches/BoardTokens.h"

SingleLevelProfile PackagedLevel(int id) {
  std::string file = Files::Packaged(Format("Content/Levels/Level{0}.bytes", id));
  return LevelDataParser::ParseLevelString(*Files::Read(file)).SingleLevelData;
}

TestBoard::TestBoard(SingleLevelProfile level, Options options)
    : HeadlessBoard(static_cast<Engine&>(*this)) {
  Log::Listen([errors = _errors](const Log::Entry& entry) {
    if (entry.kind >= Log::Kind::Error) errors->push_back(entry.text);
  });
  VFXManager::SetSilent(options.silent);
  if (level.GetTotalTargets().IsEmpty() && level.GameType == GameMode::Generic)
    level.GameType = GameMode::None;
  Start({.SingleLevelData = std::move(level)}, options.seed);
  ComeToRest();
}

bool TestBoard::Tap(int row, int column) {
  bool isMove = HeadlessBoard::Tap({row, column});
  ComeToRest();
  return isMove;
}

Rows TestBoard::Tokens() const {
  Rows rows;
  for (int row = Grid().RowCount - 1; row >= 0; --row) {
    std::string line;
    for (const std::string& token : BoardTokens::OfRow(Grid(), row))
      line += (line.empty() ? "" : " ") + token;
    rows.push_back(line);
  }
  return rows;
}

std::string TestBoard::Token(int row, int column) const {
  return BoardTokens::OfCell(Grid(), row, column);
}
