// How a piece travels on screen through the cells that gravity has chosen for it.

#include <algorithm>

#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/FallLook.h"
#include "Scripts/Board/Model/Objects/PortalPassenger.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Portal.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace {

std::int64_t movesOfTheGrid = 0;

/// The factor by which pieces fall faster than usual.
float Haste() {
  constexpr float afterWin = 1.5f;
  auto session = BoardManager::Exists() ? BoardManager::Instance()->CurrentSession() : nullptr;
  float haste = session && session->IsLevelSucceed() ? afterWin : 1;
  if ((session && session->LevelEditingEnabled) || !GameManager::Exists()) return haste;
  return haste * GameManager::Instance()->GameBoardGravityMultiplier();
}

}  // namespace

void BoardBaseObject::ShowIn(Ref<Slot> slot) {
  if (slot)
    Object()->SetParent(slot->Object());
  else if (_shownIn)
    Object()->SetParent(_shownIn->Object()->Parent());
  LeaveShownCell();
  _shownIn = std::move(slot);
  if (_shownIn) _shownIn->ShownPieces.push_back(this);
}

void BoardBaseObject::ComeInto(const Ref<Slot>& slot) {
  ShowIn(slot);
  if (auto behind = GameBoard->GetBehindBoardPiece(slot->Info.Row, slot->Info.Column))
    behind->OnPieceEntered();
}

void BoardBaseObject::LeaveShownCell() {
  if (Ref<Slot> slot = std::exchange(_shownIn, nullptr))
    std::erase(slot->ShownPieces, Ref<BoardBaseObject>(this));
}

void BoardBaseObject::AddWaypoint(Ref<Slot> nextSlot) {
  bool comesFromSpawner = !_shownIn && _wayPoints.empty();
  if (comesFromSpawner) _fallLook->EnterFrom(Constants::SpawnPositionOffset);
  IsMoving = true;
  nextSlot->ExpectedPieces.push_back(this);
  _wayPoints.push_back({std::move(nextSlot), ++movesOfTheGrid});
  TargetSlot = _wayPoints.front().slot;
}

void BoardBaseObject::ClearWaypoints() {
  while (!_wayPoints.empty()) DropWaypoint();
}

void BoardBaseObject::DropWaypoint() {
  if (const Ref<Slot>& slot = _wayPoints.front().slot) {
    Pieces& expected = slot->ExpectedPieces;
    expected.erase(std::ranges::find(expected, Ref<BoardBaseObject>(this)));
  }
  _wayPoints.pop_front();
}

void BoardBaseObject::OnReachSlot(Ref<Slot> slot) { UpdateSpriteSortingOrder(slot->Info.Row); }

Vector3 BoardBaseObject::PlaceOfBreaking() const { return _fallLook->PlaceInside(); }

void BoardBaseObject::Tick() {
  if (_matchedForThisTurn && BoardWaitsForTap()) OnMatchingTurnEnd();
  // A caged piece may be in its cell in the grid, but still fall on screen.
  if (_wayPoints.empty() || !(Info.IsMovable || IsCaged)) return ResetPieceMovement();
  IsMoving = true;
  MoveAlongWaypoints();
}

void BoardBaseObject::ResetPieceMovement() {
  IsMoving = false;
  _velocity = Constants::PieceInitialVelocity;
  if (Object()->LocalScale() != Vector3(1, 1, 1)) Object()->SetLocalScale({1, 1, 1});
}

void BoardBaseObject::MoveAlongWaypoints() {
  TargetSlot = _wayPoints.front().slot;
  if (_isTeleporting || MustWaitFor(*TargetSlot)) return;
  if (!_landingAnimation.empty() && std::exchange(_landingAnimation, {}) == _playedClip)
    AnimationStop();

  if (_shownIn == TargetSlot || !GameBoard->IsTunneledSlots(_shownIn, TargetSlot))
    Fall();
  else if (_shownIn->Tunnel->Portal->IsOpened())
    JumpThroughPortal();
  else
    Teleport();
}

bool BoardBaseObject::MustWaitFor(const Slot& slot) const {
  if (_shownIn.IfAny() == &slot) return false;
  auto isMoving = [](const Ref<BoardBaseObject>& other) { return other && other->IsMoving; };
  // A piece that the grid moved later is not ahead: it waits for this one.
  auto isAhead = [&](const Ref<BoardBaseObject>& other) {
    return isMoving(other) && (other->_wayPoints.empty() ||
                               other->_wayPoints.front().order < _wayPoints.front().order);
  };
  // Keeps the grid's order in each cell, or pieces would later fall through each other.
  auto ownTurn = std::ranges::find(slot.ExpectedPieces, this, &Ref<BoardBaseObject>::IfAny);
  return std::any_of(slot.ExpectedPieces.begin(), ownTurn, isMoving) ||
         std::ranges::any_of(slot.ShownPieces, isAhead);
}

Vector3 BoardBaseObject::RestingPlaceIn(const Slot& slot) const {
  using namespace BoardPieceUtilities;
  Vector3 place = slot.Object()->Position();
  if (!IsMultiSlotLineBlocker(Info)) return place;
  Vector3 along(OffsetCol(Info.PieceDirection), OffsetRow(Info.PieceDirection));
  return place + along * (Constants::SlotWidth / 2.f);
}

void BoardBaseObject::Fall() {
  if (_shownIn != TargetSlot) ComeInto(TargetSlot);
  float haste = Haste();
  _velocity = std::min(_velocity + haste * Constants::FallAcceleration * Clock::Delta(),
                       haste * Constants::VelocityLimit);
  if (Object()->LocalRotation() != GetResetQuaternion()) ResetRotation();

  Vector3 position = _fallLook->Position(), target = RestingPlaceIn(*TargetSlot);
  float step = _velocity * Clock::Delta();
  bool arrives = Distance(position, target) <= step;
  _fallLook->MoveTo(arrives ? target : position + (target - position).Normalized() * step);
  if (!arrives) return;
  ReachTarget();
  if (_wayPoints.empty()) Land();
}

void BoardBaseObject::Teleport() {
  using namespace GravityUtils;
  _isTeleporting = true;
  _fallLook->KeepToCell();
  auto onComplete = Bind([this, number = _number] {
    if (number != _number) return;
    _isTeleporting = false;
    _fallLook->End();
    ReachTarget();
    Land();
  });
  VFXManager::Instance()->Teleport(this, _shownIn->Tunnel->Portal, TargetSlot->Tunnel->Portal,
                                   TargetSlot, ToSide(_shownIn->Info.GravityDirection),
                                   OppositeSide(ToSide(TargetSlot->Info.GravityDirection)),
                                   onComplete);
}

void BoardBaseObject::JumpThroughPortal() {
  PlaySound(AudioIdentifier::PORTAL);
  _shownIn->Tunnel->Portal->Emit();
  TargetSlot->Tunnel->Portal->Emit();
  LeavePassengerBehind();
  ComeInto(TargetSlot);
  _fallLook->LeapTo(RestingPlaceIn(*TargetSlot));
  ReachTarget();
  DelayCall(
      [this] {
        if (_wayPoints.empty()) Land();
      },
      FallLook::PortalDropTime);
}

void BoardBaseObject::LeavePassengerBehind() {
  if (VFXManager::IsSilent() || !_animation) return;
  auto passenger = BoardPoolingManager::Instance()->GetObjectFromPool<PortalPassenger>(
      "PortalPassenger", _fallLook->Position());
  if (passenger) passenger->Sink(*_animation->Object(), ContentSprite(_contentID));
}

void BoardBaseObject::ReachTarget() {
  if (!_wayPoints.empty()) DropWaypoint();
  OnReachSlot(TargetSlot);
  if (_wayPoints.empty()) TargetSlot = nullptr;
}

void BoardBaseObject::Land() {
  if (!IsActivated) _landingAnimation = VFXManager::Instance()->Landing(this);
}
