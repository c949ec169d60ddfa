#pragma once

#include "Engine/Animation/Motion.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

class GingerbreadMan;
struct BoardStateEvent;

/// A gingerbread figure in a lift, which no hit breaks. After each turn in which it has not fallen,
/// it changes places with the piece above it.
class ClimbingCollectible : public MultiPartBlocker, public IMovableClimber, public ICollectible {
  FIELDS(MultiPartBlocker, _elevatorMan, _climbDuration, _climbDelay, _climbTweenType)

 public:
  using MultiPartBlocker::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// A hit only affects the cage.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  void AddWaypoint(Ref<Slot> nextSlot) override;
  void OnTapRelease() override;

  bool CanClimb() const override { return !_movedThisTurn && Info.IsMovable; }
  float Climb(Ref<BoardBaseObject> abovePiece) override;
  Task<> Collected(int indexOfCollected, int totalCollected) override;

 protected:
  void OnReachSlot(Ref<Slot> slot) override;
  void OnDeactivated() override;

 private:
  void OnBoardStateEvent(const BoardStateEvent& event);
  void OnClimbEnd();
  void MoveDoors(const std::string& trigger);

  Ref<GingerbreadMan> _elevatorMan;
  float _climbDuration = 0.3f, _climbDelay = 0.1f;
  Easing _climbTweenType = Easing::Linear;

  bool _movedThisTurn = false;
  Motion _climb;
};
