#include "Scripts/Board/Pieces/Movers/ClimbingCollectible.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Figures/GingerbreadMan.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/Pools/PieceLife.h"
#include "Scripts/Board/Session/States/BoardStates.h"

REGISTER(ClimbingCollectible)

void ClimbingCollectible::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  using enum GingerbreadMan::Animation;
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  _elevatorMan->Init(this, {GB_Idle, GB_Idle_Wave, GB_Idle_Jump, GB_Idle_Blink, GB_Idle_Poke,
                            GB_Idle_LookDown, GB_Idle_Lean});
  _movedThisTurn = false;
  Events::AddListener(this, &ClimbingCollectible::OnBoardStateEvent);
}

void ClimbingCollectible::OnDeactivated() {
  MultiPartBlocker::OnDeactivated();
  _climb.Stop();
  Events::RemoveListener(this, &ClimbingCollectible::OnBoardStateEvent);
}

void ClimbingCollectible::OnBoardStateEvent(const BoardStateEvent& event) {
  if (event.Enters<BoardStates::Matchable>()) _movedThisTurn = false;
}

Task<> ClimbingCollectible::Matched(bool isAdjacentMatch, float visualDelay,
                                    bool matchedByBooster) {
  if (IsCaged) MatchAbovePiece(visualDelay);
  co_return;
}

void ClimbingCollectible::OnTapRelease() { _elevatorMan->PlayTapAnimation(); }

float ClimbingCollectible::Climb(Ref<BoardBaseObject> abovePiece) {
  constexpr int rowsInFront = 2;
  Ref<Slot> own = GameBoard->GetSlot(Info.Row, Info.Column);
  Ref<Slot> above = GameBoard->GetSlot(abovePiece->Info.Row, abovePiece->Info.Column);
  GameBoard->Swap(abovePiece, this);
  ComeInto(above);
  MoveDoors("CloseUp");
  PlaySound(AudioIdentifier::CC_ELEVATOR_UP);

  _climb = Motions::MoveTo(Object(), above->Object()->Position(), _climbDuration)
               .Delay(_climbDelay)
               .Ease(_climbTweenType)
               .OnStart([=, this, displaced = PieceLife(abovePiece)] {
                 UpdateSpriteSortingOrder(Info.Row + rowsInFront);
                 if (displaced && !abovePiece->IsDestroyed) abovePiece->AddWaypoint(own);
               })
               .OnEnd([this] { OnClimbEnd(); });
  return _climbDelay + _climbDuration;
}

void ClimbingCollectible::OnClimbEnd() {
  UpdateSpriteSortingOrder(Info.Row);
  MoveDoors("Open");
}

void ClimbingCollectible::AddWaypoint(Ref<Slot> nextSlot) {
  _climb.Stop(true);
  MultiPartBlocker::AddWaypoint(std::move(nextSlot));
  if (std::exchange(_movedThisTurn, true)) return;
  MoveDoors("CloseDown");
  PlaySound(AudioIdentifier::CC_ELEVATOR_DOWN);
}

void ClimbingCollectible::OnReachSlot(Ref<Slot> slot) {
  MultiPartBlocker::OnReachSlot(slot);
  if (!HasWaypoints()) MoveDoors("Open");
}

// Of several triggers in one frame, the last one holds.
void ClimbingCollectible::MoveDoors(const std::string& trigger) {
  AnimationStop();
  if (_animator) _animator->ResetParameters();
  AnimatorTrigger(trigger);
}

Task<> ClimbingCollectible::Collected(int indexOfCollected, int totalCollected) {
  Events::Raise(MatchEvent{.EventType = MatchEvent::Type::Collect});
  RaiseCollect({.IndexOfMultipleEvents = indexOfCollected, .TotalEvents = totalCollected});
  PlayStages({.on = "Collected"});
  DestroyPiece(0);
  co_return;
}
