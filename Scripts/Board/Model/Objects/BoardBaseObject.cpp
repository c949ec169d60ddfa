// A piece's life: its place in the grid, hits, and cages.

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/FallLook.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

REGISTER(BoardBaseObject)

void BoardBaseObject::OnCreated() {
  BoardObject::OnCreated();
  if (!_animation) _animation = Object()->GetBelow<ClipAnimation>(true);
  _fallLook = FallLook::AddTo(*Object());
}

void BoardBaseObject::OnActivated() {
  if (!_contentID.empty()) ShowPicture(_contentID);
  ShowSprite(true);
}

void BoardBaseObject::OnDeactivated() {
  Object()->SetLocalScale({1, 1, 1});
  Object()->SetLocalRotation({});
  StopRoutines();
}

void BoardBaseObject::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  ++_number;
  BeginLife(std::move(board));
  IsCaged = IsActivated = IsMoving = IsBeingReplaced = SkipEffects = false;
  _hasRaisedScore = _isTeleporting = false;
  PlaySoundAction = nullptr;
  OccupiedSlots.clear();
  ClearWaypoints();
  TargetSlot = nullptr;
  _velocity = Constants::PieceInitialVelocity;
  _landingAnimation.clear();
  _fallLook->End();
  if (Ref<PooledItem> item = Get<PooledItem>())
    item->OnNextReturn(Bind([this] {
      LeaveShownCell();
      ClearWaypoints();
      ClearEffects();
    }));

  InitPieceInfo(info);
  _originalMovable = Info.IsMovable;
  if (GameBoard && !placeholder) SetOnBoard(Info.Row, Info.Column);
  UpdateSpriteSortingOrder(Info.Row);
  ClearEffects();
}

bool BoardBaseObject::IsMatched(const BoardBaseObject& other) const {
  return Info.IsMatchable && other.Info.IsMatchable && Info.Color == other.Info.Color &&
         BoardPieceUtilities::IsRegularColor(Info.Color);
}

Task<> BoardBaseObject::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (IsDestroyed || !GameBoard) co_return;
  ClearWaypoints();
  if (PlaySoundAction) PlaySoundAction(visualDelay);
  DelayCall([this] { ClearEffects(); }, visualDelay);
  DestroyPiece(visualDelay);
}

Task<> BoardBaseObject::Matched(BoardPieceColor color, float visualDelay) { co_return; }

Task<> BoardBaseObject::Matched(int row, int column, float visualDelay, bool matchedByBooster,
                                bool isAdjacentMatch) {
  return Matched(isAdjacentMatch, visualDelay, matchedByBooster);
}

Task<float> BoardBaseObject::OnPostTurn() { co_return 0; }

void BoardBaseObject::OnTapRelease() { AnimationPlay(Constants::PieceTapReleaseAnimationName); }

void BoardBaseObject::RaiseMatchEvent(bool raiseEvent) {
  if (!std::exchange(_hasRaisedScore, true) && raiseEvent)
    Events::Raise(MatchEvent{.EventType = MatchEvent::Type::Destroy});
}

void BoardBaseObject::RaiseCollectionEvent(float delay) {
  if (!std::exchange(_hasRaisedCollection, true))
    RaiseCollect({.Delay = delay, .Color = Info.Color});
}

void BoardBaseObject::SetOnBoard(int row, int column) {
  Info.Row = row;
  Info.Column = column;
  OccupiedSlots = GameBoard->GetSlotsForPieceToOccupy(Info);
  for (const Ref<Slot>& slot : OccupiedSlots)
    GameBoard->SetPiece(slot->Info.Row, slot->Info.Column, this);
}

void BoardBaseObject::RemoveFromBoard() {
  if (OccupiedSlots.empty() || !GameBoard) return;
  if (GameBoard->GetPiece(Info.Row, Info.Column).IfAny() != this) return;
  for (const Ref<Slot>& slot : std::exchange(OccupiedSlots, {})) {
    GameBoard->SetPiece(slot->Info.Row, slot->Info.Column, nullptr);
    if (!Info.IsMovable) GameBoard->UnblockSlot(slot->Info.Row, slot->Info.Column);
  }
}

void BoardBaseObject::DestroyPiece(float delay) {
  IsDestroyed = true;
  _fallLook->Halt();
  for (const Ref<Slot>& slot : OccupiedSlots) slot->PieceDestroyedThisTurn = true;
  RemoveFromBoard();
  ReturnToPool(delay);
}

void BoardBaseObject::ReturnToPool(float delay) {
  BoardPoolingManager::ReturnObjectToPool(Object(), delay);
}

void BoardBaseObject::Cage() {
  if (IsCaged) return;
  IsCaged = true;
  Info.IsMovable = false;
  for (const Ref<Slot>& slot : OccupiedSlots)
    GameBoard->BlockSlot(slot->Info.Row, slot->Info.Column);
}

void BoardBaseObject::Free(float visualDelay) {
  if (!IsCaged) return;
  DeActivate(visualDelay);
  IsCaged = false;
  Info.IsMovable = _originalMovable;
  if (!_originalMovable) return;
  for (const Ref<Slot>& slot : OccupiedSlots)
    GameBoard->UnblockSlot(slot->Info.Row, slot->Info.Column);
}

void BoardBaseObject::MatchAbovePiece(float visualDelay) {
  if (auto above = GameBoard->GetAboveBoardPiece(Info.Row, Info.Column))
    above->Matched(visualDelay);
  else
    Free(0);
}
