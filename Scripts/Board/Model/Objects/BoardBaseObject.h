#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"
#include "Scripts/Board/Model/Objects/BoardObject.h"
#include "Scripts/Board/Model/UniqueList.h"

class FallLook;
class PooledItem;

/// Base of every piece of the board's main layer. Pieces are pooled: `Init` begins a new life with
/// a new `Number`.
///
/// The rules move the piece's own object; clips move the body, which hangs below it. A piece with
/// several pictures names a `_sortingGroup`, which sorts them as one.
class BoardBaseObject : public BoardObject {
  FIELDS(BoardObject, _animation, _sortingGroup)

 public:
  /// A `placeholder` is shown, but does not enter the grid.
  virtual void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder);
  /// Changes with each `Init`. Delayed callbacks compare it first.
  int Number() const { return _number; }

  // Hits: direct, by a neighbouring group's colour, and on one of several cells.
  virtual Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster);
  virtual Task<> Matched(BoardPieceColor color, float visualDelay);
  virtual Task<> Matched(int row, int column, float visualDelay, bool matchedByBooster,
                         bool isAdjacentMatch);
  /// Whether the two belong to one group.
  virtual bool IsMatched(const BoardBaseObject& other) const;
  /// Raises a `MatchEvent`, once per life. With false, only marks it as raised, because the turn
  /// raises one for the whole group.
  virtual void RaiseMatchEvent(bool raiseEvent);
  void RaiseCollectionEvent(float delay) override;
  /// Returns the seconds that the turn must wait.
  virtual Task<float> OnPostTurn();
  virtual void OnMatchingTurnEnd() { _matchedForThisTurn = false; }
  /// Called for a tap that was no move.
  virtual void OnTapRelease();

  // The grid.
  virtual void SetOnBoard(int row, int column);
  virtual void RemoveFromBoard();
  /// Leaves the grid now, and returns to the pool after `delay`.
  virtual void DestroyPiece(float delay);
  virtual void Cage();
  virtual void Free(float visualDelay);
  virtual void MatchAbovePiece(float visualDelay);
  bool IsMovableWhenFree() const { return _originalMovable; }

  // The fall.
  virtual void AddWaypoint(Ref<Slot> nextSlot);
  void ClearWaypoints();
  bool HasWaypoints() const { return !_wayPoints.empty(); }
  /// The cell in which the piece is seen. Lags behind the grid during a fall. None in the pool.
  const Ref<Slot>& ShownIn() const { return _shownIn; }
  /// Hangs the piece below the slot, or with none takes it out of its slot. Its position stays.
  void ShowIn(Ref<Slot> slot);
  /// Like `ShowIn`, but also tells the object under the cell.
  void ComeInto(const Ref<Slot>& slot);

  // The look.
  virtual void ShowSprite(bool show);
  void UpdateSprite(Asset<Sprite> sprite);
  virtual void UpdateSpriteSortingOrder(int order);
  virtual void UpdateSpriteSortingLayer(const std::string& layerName);
  virtual void UpdateSymbol(BoardPieceType type, bool forceRefresh = false,
                            Ref<SpriteRenderer> specialRenderer = nullptr) {}
  virtual Quaternion GetResetQuaternion() const;
  virtual void ResetRotation();
  bool HasAnimation() const { return static_cast<bool>(_animation); }
  float GetClipLength(const std::string& clip) const;
  /// Returns the clip's seconds, 0 if it is missing.
  float AnimationPlay(const std::string& anim);
  /// Also puts the body back at rest.
  void AnimationStop();
  bool AnimationIsPlaying() const;
  /// The effect ends with the piece's glow, or with the piece.
  void AddFx(Ref<PooledItem> item);
  void ClearEffects();
  /// Ends the piece's glow.
  void DeActivate(float delay);

  BoardPieceInfo Info;
  Slots OccupiedSlots;
  Ref<Slot> TargetSlot;  ///< the waypoint it is moving to
  bool IsCaged = false;
  bool IsActivated = false;  ///< glows, about to be hit
  bool IsMoving = false;
  bool IsBeingReplaced = false;
  bool SkipEffects = false;  ///< breaks without its own burst
  std::function<void(float visualDelay)> PlaySoundAction;

 protected:
  void OnCreated() override;
  void OnActivated() override;
  void OnDeactivated() override;
  void Tick() override;
  Vector3 PlaceOfBreaking() const override;

  virtual void InitPieceInfo(const BoardPieceInfo& info) { Info = info; }
  /// The last step of `DestroyPiece`.
  virtual void ReturnToPool(float delay);
  virtual void OnReachSlot(Ref<Slot> slot);

  Ref<ClipAnimation> _animation;  ///< on the body
  Ref<RendererGroup> _sortingGroup;
  bool _hasRaisedScore = false;

 private:
  struct Waypoint {
    Ref<Slot> slot;
    std::int64_t order = 0;  ///< among all moves of the grid
  };

  void LeaveShownCell();
  void DropWaypoint();
  void ResetPieceMovement();
  void MoveAlongWaypoints();
  bool MustWaitFor(const Slot& slot) const;
  Vector3 RestingPlaceIn(const Slot& slot) const;
  void Fall();
  void Teleport();
  void JumpThroughPortal();
  void LeavePassengerBehind();
  void ReachTarget();
  void Land();

  int _number = 0;
  bool _originalMovable = false;
  std::vector<std::pair<Ref<PooledItem>, int>> _fxParticles;  // each with the number that it had

  Ref<Slot> _shownIn;
  std::deque<Waypoint> _wayPoints;
  float _velocity = 0;
  bool _isTeleporting = false;
  std::string _playedClip, _landingAnimation;
  Ref<FallLook> _fallLook;
};
