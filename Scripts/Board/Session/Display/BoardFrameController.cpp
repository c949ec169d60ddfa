#include "Scripts/Board/Session/Display/BoardFrameController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

REGISTER(BoardFrameController)

namespace {

/// A quarter of a cell: the three neighbours that touch it, and its pieces by their pools' names.
struct Quarter {
  Side beside, diagonal, upright;
  const char *outerCorner, *innerCorner, *verticalEdge, *horizontalEdge;
};
constexpr Quarter Quarters[] = {
    {Side::Left, Side::BottomLeft, Side::Bottom, "Frame_Outer_Corner_BL",
     "Frame_Inner_Corner_BL_Top", "Frame_Edge_VBL", "Frame_Edge_HBL"},
    {Side::Right, Side::BottomRight, Side::Bottom, "Frame_Outer_Corner_BR",
     "Frame_Inner_Corner_BR_Top", "Frame_Edge_VBR", "Frame_Edge_HBR"},
    {Side::Left, Side::TopLeft, Side::Top, "Frame_Outer_Corner_TL_Top", "Frame_Inner_Corner_TL",
     "Frame_Edge_VTL", "Frame_Edge_HTL_Top"},
    {Side::Right, Side::TopRight, Side::Top, "Frame_Outer_Corner_TR_Top", "Frame_Inner_Corner_TR",
     "Frame_Edge_VTR", "Frame_Edge_HTR_Top"},
};

bool IsVisible(const Ref<Slot>& slot) { return slot && !slot->Info.Invisible; }

/// A single hole is filled: in so small a frame, the village would look like a piece.
bool IsSingleHole(const Board& board, int row, int column) {
  auto isVisible = [&](int up, int right) {
    return IsVisible(board.GetSlot(row + up, column + right));
  };
  return !isVisible(0, 0) && isVisible(0, -1) && isVisible(0, 1) && isVisible(-1, 0) &&
         isVisible(1, 0);
}

}  // namespace

std::vector<std::string> BoardFrameController::ChooseFramePieces(
    const std::function<bool(Side)>& isEmpty) {
  std::vector<std::string> names;
  for (const Quarter& quarter : Quarters) {
    bool beside = isEmpty(quarter.beside), upright = isEmpty(quarter.upright);
    if (!isEmpty(quarter.diagonal)) {
      // An inner corner runs along two cells; the one beside the gap brings it.
      if (beside) names.push_back(quarter.innerCorner);
    } else if (beside) {
      names.push_back(upright ? quarter.outerCorner : quarter.verticalEdge);
    } else if (upright) {
      names.push_back(quarter.horizontalEdge);
    }
  }
  return names;
}

void BoardFrameController::SetupBoardFrames() {
  Ref<Board> board = BoardManager::Instance()->CurrentBoard();
  for (int column = 0; column < board->ColCount; ++column) {
    for (int row = board->RowCount - 1; row >= 0; --row) {
      Ref<Slot> slot = board->GetSlot(row, column);
      if (!IsVisible(slot)) continue;
      if (IsSingleHole(*board, row, column + 1)) CreateFramePieces({"Frame_Hole"}, slot->Object());
      auto isEmpty = [&](Side side) { return !IsVisible(board->GetSlot(*slot, side)); };
      CreateFramePieces(ChooseFramePieces(isEmpty), slot->Object());
    }
  }
}

void BoardFrameController::CreateFramePieces(const std::vector<std::string>& names,
                                             const Ref<SceneObject>& parent) {
  for (const std::string& name : names) {
    Ref<PooledItem> piece = BoardPoolingManager::Instance()->GetObjectFromPool(name);
    if (!piece) continue;
    piece->Object()->SetParent(parent, false);
    _frameObjects.push_back(piece->Object());
  }
}

void BoardFrameController::DestroyBoardFrames() {
  for (const Ref<SceneObject>& piece : std::exchange(_frameObjects, {})) {
    if (piece) BoardPoolingManager::ReturnObjectToPool(piece);
  }
}
