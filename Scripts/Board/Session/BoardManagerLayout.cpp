// Positions in the world: one unit per cell, around the board's centre.

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/Collectible.h"
#include "Scripts/Board/Model/Objects/Collector.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Portal.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Model/SpawnerBlocker.h"
#include "Scripts/Board/Pieces/Colors/GemCollector.h"
#include "Scripts/Board/Pieces/Creators/TwoByTwoCollectibleCreator.h"
#include "Scripts/Board/Pieces/Movers/FanBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardFrameController.h"
#include "Scripts/UI/Scrim/ScrimController.h"

namespace {

constexpr float HalfSlot = Constants::SlotWidth / 2.0f;
constexpr float FountainLift = 0.08f, OpenOutletLift = 0.22f, CollectorDrop = 0.8f;

template <class T>
void Hang(const Ref<T>& thing, const Slot& slot, float x = 0, float y = 0) {
  if (!thing) return;
  BoardManager::LayoutElement(thing->Object(), slot.Object()->Position() + Vector3(x, y, 0),
                              slot.Object());
}

void LayoutPortal(const Board& board, const Slot& slot) {
  const Ref<SceneObject>& portal = slot.Tunnel->Portal->Object();
  bool isOutlet = slot.Tunnel->IsOutlet;
  float lift = isOutlet && !board.GetSlot(slot, Side::Top) ? OpenOutletLift : 0;
  BoardManager::LayoutElement(portal, slot.Object()->Position() + Vector3(0, lift, 0),
                              slot.Object()->Parent());
  portal->SetRotation(Quaternion::Euler(0, 0, isOutlet ? 180 : 0));
}

void LayoutContents(const Board& board, const Ref<Slot>& slot) {
  int row = slot->Info.Row, column = slot->Info.Column;
  if (slot->Tunnel && slot->Tunnel->Portal) LayoutPortal(board, *slot);
  Ref<BoardBaseObject> piece = board.GetPiece(row, column);
  if (piece && piece->Info.Row == row && piece->Info.Column == column)
    BoardManager::LayoutPiece(piece, slot);
  Hang(board.GetBehindBoardPiece(row, column), *slot);
  Hang(board.GetAboveBoardPiece(row, column), *slot);
  Hang(board.GetCollector(row, column), *slot, 0, -CollectorDrop);
  Hang(board.GetSpawnerBlocker(row, column), *slot, 0, HalfSlot);
  if (Ref<FanBlocker> fan = board.GetFanBlocker(row, column))
    Hang(fan, *slot, fan->Info.Direction == Direction::Right ? -1 : 1);
}

void SetLifted(const Ref<SceneObject>& object, bool isLifted) {
  if (!isLifted)
    ScrimController::Instance()->RemoveSceneObjectFromScrim(object);
  else if (Ref<Collectible> collectible = object->Get<Collectible>())
    collectible->AddToScrim();
  else
    ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(object);
}

}  // namespace

Vector3 BoardManager::GetBoardPosition(int row, int column) const {
  const Board& board = *CurrentBoard();
  return BoardCenterPosition +
         Vector3(column - (board.ColCount - 1) / 2.0f, row - (board.RowCount - 1) / 2.0f, 0);
}

Vector3 BoardManager::GetPieceOffSet(const BoardPieceInfo& info) {
  using namespace BoardPieceUtilities;
  if (info.Type == BoardPieceType::ChocolateFountain)
    return {HalfSlot, -HalfSlot + FountainLift, 0};
  if (IsTwoByTwoBlocker(info.Type)) return {HalfSlot, -HalfSlot, 0};
  if (!IsTwoSlotLineBlocker(info)) return {};
  return {OffsetCol(info.PieceDirection) * HalfSlot, OffsetRow(info.PieceDirection) * HalfSlot, 0};
}

Vector3 BoardManager::GetOffsetPiecePosition(const BoardPieceInfo& info, const Vector3& position) {
  return position + GetPieceOffSet(info);
}

void BoardManager::LayoutPiece(const Ref<BoardBaseObject>& piece, const Ref<Slot>& slot) {
  piece->ShowIn(slot);
  piece->Object()->SetPosition(GetOffsetPiecePosition(piece->Info, slot->Object()->Position()));
}

void BoardManager::LayoutElement(const Ref<SceneObject>& obj, const Vector3& position,
                                 const Ref<SceneObject>& parent) {
  obj->SetParent(parent);
  obj->SetPosition(position);
}

void BoardManager::LayoutCurrentBoard() {
  const Board& board = *CurrentBoard();
  for (int row = 0; row < board.RowCount; ++row) {
    for (int column = 0; column < board.ColCount; ++column) {
      Ref<Slot> slot = board.GetSlot(row, column);
      if (!slot) continue;
      LayoutElement(slot->Object(), GetBoardPosition(row, column), _boardObject);
      LayoutContents(board, slot);
    }
  }
}

void BoardManager::ScrimBoard(bool addToScrim) {
  if (!ScrimController::Exists() || !_currentBoard) return;
  for (const Ref<SceneObject>& slot : _boardObject->Children()) {
    for (const Ref<SceneObject>& object : slot->Children()) SetLifted(object, addToScrim);
  }
  for (const Ref<BoardBaseObject>& piece : _currentBoard->GetAllPieces()) {
    // A piece that is still falling in is below no slot yet.
    if (piece->IsMoving) SetLifted(piece->Object(), addToScrim);
    if (auto* house = piece->As<TwoByTwoCollectibleCreator>(); house && addToScrim)
      house->ForceIdle();
    if (auto* shiny = piece->As<IBoardSheenObject>()) shiny->HideSheen(addToScrim);
  }
}

void BoardManager::HideBoard(bool hide) {
  if (_BoardFrameController) _BoardFrameController->Object()->SetActive(!hide);
}
