#include "Scripts/Board/Pieces/Movers/FanBlocker.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PortalPassenger.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(FanBlocker)

namespace {

/// Leaves a copy that is blown past the end of the row, while the piece itself enters at the fan.
void LeaveLikeness(const BoardBaseObject& piece, const Vector3& way) {
  auto body = piece.Object()->GetBelow<ClipAnimation>();
  if (VFXManager::IsSilent() || !body) return;
  auto likeness = BoardPoolingManager::Instance()->GetObjectFromPool<PortalPassenger>(
      "FanPassenger", piece.Object()->Position());
  if (likeness)
    likeness->Drift(*body->Object(), ContentSprite(piece.ContentID()), way,
                    FanBlocker::PushDuration);
}

}  // namespace

void FanBlocker::Init(Ref<Board> board, const FanInfo& info) {
  GameBoard = std::move(board);
  Info = info;
  _piecesPushed.clear();
  Object()->SetRotation(Quaternion::Euler(0, BlowsRight() ? 0 : 180, 0));
  if (!_animator) return;
  _animator->SetEnabled(!VFXManager::IsSilent());
  _animator->SetTrigger(BlowsRight() ? "RightIdle" : "LeftIdle");
}

float FanBlocker::PushPieces(float delay) {
  if (PiecesInTheWind().empty()) return 0;
  StartRoutine(&FanBlocker::Push, delay + PushDelay);
  if (!VFXManager::IsSilent()) StartRoutine(&FanBlocker::FanEffect, delay);
  return delay + PushDelay + PushDuration;
}

Pieces FanBlocker::PiecesInTheWind() const {
  Ref<Slot> own = GameBoard->GetSlot(Info.Row, Info.Column);
  if (!own || own->Info.Invisible) return {};
  Pieces pieces;
  for (Ref<Slot> slot = own; slot; slot = GetNextAvailableSlot(*slot)) {
    Ref<BoardBaseObject> piece = GameBoard->GetPiece(*slot);
    if (!piece) break;
    if (!piece->Info.IsMovable || BoardPieceUtilities::IsTwoSlotMovable(piece->Info)) return {};
    pieces.push_back(piece);
  }
  return pieces;
}

// Looks for the pieces again, because the row may have changed during the delay.
Task<> FanBlocker::Push(float delay) {
  co_await Seconds(delay);
  _piecesPushed = PiecesInTheWind();
  for (const Ref<BoardBaseObject>& piece : _piecesPushed) MoveOn(piece);
}

void FanBlocker::MoveOn(const Ref<BoardBaseObject>& piece) {
  Ref<Slot> current = GameBoard->GetSlot(piece->Info.Row, piece->Info.Column);
  Ref<Slot> next = GetNextAvailableSlot(*current);
  piece->ClearWaypoints();
  if (!next) {
    next = GameBoard->GetSlot(Info.Row, Info.Column);
    TeleportEdgePiece(*piece, *next);
  }
  // Also locks the next cell, or the foremost piece could fall before it gets there.
  BoardPieceUtilities::LockSlots(Slots{current, next}, PushDuration);
  piece->AnimationStop();
  GameBoard->MovePieceTo(piece, next->Info.Row, next->Info.Column);
  piece->ComeInto(next);
  Motions::MoveTo(piece->Object(), next->Object()->Position(), PushDuration).Ease(Easing::OutQuad);
}

Ref<Slot> FanBlocker::GetNextAvailableSlot(const Slot& slot) const {
  Direction way = BlowsRight() ? Direction::Right : Direction::Left;
  for (const Ref<Slot>& next : GameBoard->GetSlotLine(slot.Info.Row, slot.Info.Column, way)) {
    if (next.Get() != &slot && !next->Info.Invisible) return next;
  }
  return nullptr;
}

void FanBlocker::TeleportEdgePiece(BoardBaseObject& piece, const Slot& nextSlot) const {
  const Vector3 way(BlowsRight() ? 1 : -1, 0, 0);
  LeaveLikeness(piece, way);
  piece.Object()->SetPosition(nextSlot.Object()->Position() - way);
}

Task<> FanBlocker::FanEffect(float delay) {
  constexpr float windLifetime = 2.5f;
  co_await Delay(delay);
  if (_animator) _animator->SetTrigger("activate");
  VFXManager& effects = *VFXManager::Instance();
  effects.PlaySound(AudioIdentifier::FAN_ACTIVATE);
  effects.StartBoardPieceBreakingEffect("Pfx_GB_Blocker_Fan_01", Object()->Position(), 0,
                                        Quaternion::Euler(0, 0, BlowsRight() ? 0 : 180),
                                        windLifetime);
}

void FanBlocker::OnDeactivated() {
  for (const Ref<BoardBaseObject>& piece : std::exchange(_piecesPushed, {})) {
    if (piece) Motions::StopAllOf(piece->Object());
  }
}
