#include "Scripts/Board/Pieces/Dyes/ColorImprintBlocker.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/PieceUtils.h"

void ColorImprintBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  if (_currentLayer < 1 || _currentLayer > BlankLayers())
    DebugLog::LogWarning(Format("{0} has no picture of {1} layers", _contentID, _currentLayer));
  bool hasColor = !IsBlank() && BoardPieceUtilities::IsRegularColor(Info.Color);
  UpdateSpriteColor(hasColor ? Info.Color : BoardPieceColor::NoColor);
}

Task<> ColorImprintBlocker::Matched(bool, float visualDelay, bool) {
  if (!TakesAHit()) return DoneTask();
  if (IsBlank())
    Imprint(BoardPieceUtilities::SpawnRandomColor(GameBoard->BoardColorCumulativeProb),
            visualDelay);
  return MultiPartBlocker::Matched(false, visualDelay, false);
}

Task<> ColorImprintBlocker::Matched(BoardPieceColor color, float visualDelay) {
  if (!TakesAHit()) return DoneTask();
  if (IsBlank()) Imprint(color, visualDelay);
  return color == Info.Color ? MultiPartBlocker::Matched(false, visualDelay, false) : DoneTask();
}

void ColorImprintBlocker::Imprint(BoardPieceColor color, float visualDelay) {
  Info.Color = color;
  // A piece with extra layers still looks blank.
  if (_currentLayer == BlankLayers())
    DelayCall([this, color] { UpdateSpriteColor(color); }, visualDelay);
}
