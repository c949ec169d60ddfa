#include "Scripts/Board/Pieces/Boxes/ReverseBlockerKey.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Boxes/TwoByTwoReverseBlocker.h"

REGISTER(ReverseBlockerKey)

void ReverseBlockerKey::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  KeyID = Info.Layer;
  if (KeyID < 1 || KeyID > std::ssize(_layerSprites._layerEntries))
    DebugLog::LogWarning(Format("{0} has no picture of the key {1}", _contentID, KeyID));
  ShowLayersLeft(KeyID);
}

Task<> ReverseBlockerKey::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (IsDestroyed || _matchedForThisTurn) co_return;
  auto boxes = GameBoard->GetPieces<TwoByTwoReverseBlocker>();
  auto box = std::ranges::find(boxes, KeyID, [](const auto& box) { return box->KeyID; });
  if (box != boxes.end()) co_await (*box)->CollectKey(this, visualDelay);
  BoardPieceUtilities::LockSlots(OccupiedSlots, _lockSlotAfterMatchDuration);
  co_await MultiPartBlocker::Matched(isAdjacentMatch, visualDelay, matchedByBooster);
}
