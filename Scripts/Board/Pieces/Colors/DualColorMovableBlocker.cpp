#include "Scripts/Board/Pieces/Colors/DualColorMovableBlocker.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(DualColorMovableBlocker)

void DualColorMovableBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(std::move(board), info, placeholder);
  _enabledColor.clear();
  auto [left, right] = std::minmax(Info.Color, Info.SecondaryColor);
  bool hasLeft = BoardPieceUtilities::IsRegularColor(left);
  if (hasLeft && BoardPieceUtilities::IsRegularColor(right) && left != right) {
    AddHalf(left, _leftRenderer, "_LEFT");
    AddHalf(right, _rightRenderer, "_RIGHT");
    return;
  }
  DebugLog::LogWarning(
      Format("{0} cannot be {1} and {2}", _contentID, ToText(left), ToText(right)));
  AddHalf(hasLeft ? left : right, _leftRenderer, "_LEFT");
  _rightRenderer->SetSprite({});
}

void DualColorMovableBlocker::AddHalf(BoardPieceColor color, const Ref<SpriteRenderer>& renderer,
                                      const char* ending) {
  renderer->SetSprite(
      ContentSprite(_contentID + "_" + BoardPieceUtilities::GetColorID(color) + ending));
  _enabledColor[color] = renderer;
}

Task<> DualColorMovableBlocker::Matched(bool isAdjacentMatch, float visualDelay,
                                        bool matchedByBooster) {
  if (IsDestroyed || std::exchange(_matchedForThisTurn, true)) co_return;
  if (IsCaged)
    MatchAbovePiece(visualDelay);
  else
    co_await RemoveColor(DrawHalf(), visualDelay);
}

Task<> DualColorMovableBlocker::Matched(BoardPieceColor color, float visualDelay) {
  if (IsDestroyed || IsCaged || !HasHalf(color)) return DoneTask();
  return RemoveColor(color, visualDelay);
}

BoardPieceColor DualColorMovableBlocker::DrawHalf() const {
  int index =
      RandomNumberManager::Instance().Range(0, static_cast<int>(_enabledColor.size()), true);
  return std::next(_enabledColor.begin(), index)->first;
}

Task<> DualColorMovableBlocker::RemoveColor(BoardPieceColor color, float visualDelay) {
  Ref<SpriteRenderer> half = _enabledColor.extract(color).mapped();
  visualDelay += VFXManager::Instance()->TurnColorOff(
      half, _animator, half == _leftRenderer ? "Left" : "Right", visualDelay, color);
  BoardPieceUtilities::LockSlots(OccupiedSlots, visualDelay);
  return _enabledColor.empty() ? Break(visualDelay) : DoneTask();
}

Task<> DualColorMovableBlocker::Break(float delay) {
  co_await BoardBaseObject::Matched(false, delay, false);
  RaiseCollect({.Delay = delay, .SkipTween = true});
  Events::Raise(MatchEvent{.EventType = MatchEvent::Type::RegularBlocker});
  PlayStages({.on = "Break", .delay = delay});
}
