// How pieces come onto the board.

#include "Engine/Tasks/Waits.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPieceContentManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace {

using namespace BoardPieceUtilities;

/// A replaced piece disappears this long before the flying one lands.
constexpr float LandingLead = 0.1f;

void MakeRoom(Board& board, const PieceReplacement& replacement) {
  float lockTime = replacement.visualDelay, breakDelay = replacement.visualDelay;
  if (replacement.withAnimation) {
    lockTime += replacement.duration == -1 ? Constants::MoveDuration : replacement.duration;
    breakDelay = lockTime - LandingLead;
  }
  for (const Ref<Slot>& slot : board.GetSlotsForPieceToOccupy(replacement.newPieceInfo)) {
    slot->LockSlot(lockTime);
    Ref<BoardBaseObject> old = board.GetPiece(*slot);
    if (!old) continue;
    old->IsBeingReplaced = true;
    if (old->Info.Type == BoardPieceType::ObjectCreator)
      VFXManager::Instance()->InitTreasureChestBreakEffect(slot->Object()->Position(), breakDelay);
    board.DestroyPiece(old, breakDelay);
  }
}

}  // namespace

bool BoardManager::CanPlace(const BoardPieceInfo& info) const {
  if (CurrentBoard()->HasCellsFor(info)) return true;
  DebugLog::LogWarning(
      Format("{0} at [{1},{2}] lacks a cell and is left out", info.Name(), info.Row, info.Column));
  return false;
}

Ref<BoardBaseObject> BoardManager::CreatePiece(BoardPieceInfo info, bool placeholder) {
  DrawColors(info, CurrentBoard()->BoardColorCumulativeProb);
  Ref<BoardBaseObject> piece =
      TakePiece(BoardPieceContentManager::Instance()->GetTemplateName(info), info, placeholder);
  if (piece) piece->ResetRotation();
  return piece;
}

Ref<BoardBaseObject> BoardManager::CreateBoosterPiece(BoosterType boosterType, BoardPieceInfo info,
                                                      bool isOnBoard) {
  DrawColors(info, CurrentBoard()->BoardColorCumulativeProb);
  return TakePiece(ToText(boosterType), info, !isOnBoard);
}

Ref<BoardBaseObject> BoardManager::TakePiece(const std::string& name, const BoardPieceInfo& info,
                                             bool placeholder) {
  auto piece = BoardPoolingManager::Instance()->GetObjectFromPool<BoardBaseObject>(name);
  if (piece) {
    piece->Init(CurrentBoard(), info, placeholder);
  } else {
    DebugLog::LogError("Piece can't be created. It doesn't exist in Addressable Groups. Name=" +
                       info.Name());
  }
  return piece;
}

Task<> BoardManager::ReplacePiece(PieceReplacement replacement) {
  return StartRoutine(&BoardManager::DoReplacePiece, std::move(replacement));
}

Task<> BoardManager::DoReplacePiece(PieceReplacement replacement) {
  const BoardPieceInfo& info = replacement.newPieceInfo;
  if (!CanPlace(info)) co_return;
  MakeRoom(*CurrentBoard(), replacement);
  co_await Delay(replacement.visualDelay);

  CurrentBoard()->ClearCellsFor(info);  // another replacement may have come there meanwhile
  Ref<BoardBaseObject> piece = CreatePiece(info);
  if (!piece) co_return;
  LayoutPiece(piece, CurrentBoard()->GetSlot(info.Row, info.Column));
  if (replacement.vfxActivate) VFXManager::Instance()->ActivatePieceWithBeamBurst(piece, 0, false);
  if (replacement.withAnimation) {
    co_await VFXManager::Instance()->CreatedPieceMoveTo(piece, replacement.animationStartPosition,
                                                        piece->Object()->Position());
  }
  if (replacement.onComplete) replacement.onComplete(piece);
}

Ref<BoardBaseObject> BoardManager::SpawnPieceOnBoard(const BoardPieceInfo& newPieceInfo,
                                                     const Vector3& spawnPosition) {
  Ref<Slot> slot = CurrentBoard()->GetSlot(newPieceInfo.Row, newPieceInfo.Column);
  Ref<BoardBaseObject> piece = slot ? CreatePiece(newPieceInfo) : nullptr;
  if (!piece) return nullptr;
  piece->Object()->SetPosition(spawnPosition + Vector3(0, Constants::SpawnPositionOffset, 0));
  piece->AddWaypoint(slot);
  if (IsBonusPiece(newPieceInfo.Type)) Events::Raise(LevelEvent::OfPlacedBonus(newPieceInfo.Type));
  return piece;
}

void BoardManager::AddPieceToCreate(CreatedObjectInfo request) {
  _objectCreatorManager->CreatedPieces.push_back(std::move(request));
}

Task<> BoardManager::CreatePendingPieces() { return _objectCreatorManager->CreatePendingPieces(); }
