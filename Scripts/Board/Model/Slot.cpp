#include "Scripts/Board/Model/Slot.h"

#include <algorithm>
#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

REGISTER(Slot)

namespace {

/// Without it, rounding would decide whether a tenth of a second lasts six frames or seven.
constexpr double LockTolerance = 1e-6;

}  // namespace

void Slot::Init(Ref<Board> board, const SlotInfo& info) {
  _board = std::move(board);
  Info = info;
  Tunnel.reset();
  PathToSpawner = IsBlocked = PieceDestroyedThisTurn = false;
  PassThrough = info.Invisible;
  _unlockTime = 0;
  _lockFrame = -1;
  if (_board) _board->SetSlot(info.Row, info.Column, this);
}

void Slot::SetPortal(const PortalInfo& info, Ref<Portal> portal) {
  if (Info.Row == info.OutletRow && Info.Column == info.OutletColumn)
    Tunnel = {true, info.InletRow, info.InletColumn, std::move(portal)};
  else if (Info.Row == info.InletRow && Info.Column == info.InletColumn)
    Tunnel = {false, info.OutletRow, info.OutletColumn, std::move(portal)};
  else
    DebugLog::LogError(Format("Wrong portal defined for slot: {0} - {1}", Info.Row, Info.Column));
}

void Slot::UpdateSprite(const std::string& contentId) {
  const std::string& id = contentId.empty() ? _contentID : contentId;
  if (_renderer && !id.empty()) _renderer->SetSprite(ContentSprite(id));
}

bool Slot::ContainsPoint(const Vector3& point) const {
  Vector3 local = Object()->ToLocal(point);
  return _renderer && std::max(std::abs(local.x), std::abs(local.y)) <= Constants::SlotWidth / 2.f;
}

void Slot::LockSlot(float lockDuration) {
  if (!IsLocked()) _lockFrame = Clock::Frame();
  _unlockTime = std::max(_unlockTime, Clock::Now() + lockDuration);
}

bool Slot::IsLocked() const {
  return Clock::Now() < _unlockTime - LockTolerance || Clock::Frame() == _lockFrame;
}

float Slot::LockDuration() const { return std::max(0.0, _unlockTime - Clock::Now()); }

bool Slot::GravityOrFill() {
  Ref<BoardBaseObject> piece = _board->GetPiece(*this);
  if (!piece || !piece->Info.IsMovable) return false;
  Ref<Slot> target = FallTarget(*piece);
  if (!target) return false;
  if (target->IsLocked()) return true;

  // The lower half of a standing piece takes the free cell; its anchor is the cell above.
  if (BoardPieceUtilities::IsTwoSlotMovable(piece->Info)) {
    target = _board->GetSlot(*target, Side::Top);
    if (!target || target->PassThrough) return false;
  }
  _board->MovePieceTo(piece, target->Info.Row, target->Info.Column);
  piece->AddWaypoint(target);
  return true;
}

Ref<Slot> Slot::FallTarget(const BoardBaseObject& piece) const {
  bool coversTwo = BoardPieceUtilities::IsTwoSlotMovable(piece.Info);
  if (coversTwo && piece.Info.PieceDirection != BoardPieceDirection::Down) return nullptr;

  Ref<Slot> target = _board->GetSlot(*this, Side::Bottom);
  while (target && target->PassThrough) target = _board->GetSlot(*target, Side::Bottom);
  if (Tunnel && !Tunnel->IsOutlet && !coversTwo) target = OtherEnd();
  if (target && !target->IsBlocked && !_board->GetPiece(*target)) return target;
  if (coversTwo) return nullptr;
  return NextSlotToFill(_board->GetSlot(*this, Side::BottomLeft),
                        _board->GetSlot(*this, Side::BottomRight));
}

Ref<Slot> Slot::NextSlotToFill(const Ref<Slot>& left, const Ref<Slot>& right) const {
  auto isLeftOut = [this](const Ref<Slot>& slot) {
    return slot && !slot->PathToSpawner && !slot->PassThrough && !slot->IsBlocked &&
           !_board->GetPiece(*slot) && !slot->HasPieceInbound();
  };
  if (ExperimentManager::Instance().SideSortingDisabled()) return nullptr;
  if (isLeftOut(left)) return left;
  return isLeftOut(right) ? right : nullptr;
}

Ref<Slot> Slot::OtherEnd() const {
  return _board->GetSlot(Tunnel->TunneledRow, Tunnel->TunneledColumn);
}

bool Slot::HasPieceInbound() const {
  std::vector<const Slot*> asked;
  return HasPieceInbound(asked);
}

bool Slot::HasPieceInbound(std::vector<const Slot*>& asked) const {
  if (std::ranges::count(asked, this)) return false;  // a ring of portals
  asked.push_back(this);
  if (Tunnel && Tunnel->IsOutlet) {
    Ref<Slot> inlet = OtherEnd();
    if (inlet && !inlet->IsBlocked && inlet->HasPieceInbound(asked)) return true;
  }
  Ref<Slot> above = _board->GetSlot(*this, Side::Top);
  if (!above || above->IsBlocked || above->Info.GravityDirection != Gravity::Down) return false;
  Ref<BoardBaseObject> piece = _board->GetPiece(*above);
  return (piece && piece->Info.Type != BoardPieceType::PassThroughBlocker) ||
         above->HasPieceInbound(asked);
}
