// White chocolate falls apart in steps: the slab into bars, a bar into squares.

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Creators/ThrownPiece.h"
#include "Scripts/Board/Pieces/Sweets/ChocolateSource.h"
#include "Scripts/Effects/Pieces/BoardPieceSheenTimer.h"

/// Base of slab and bar: a shining wrapper, which is seen for a moment after the last hit.
class WrappedChocolate : public ChocolateSource, public IBoardSheenObject {
  FIELDS(ChocolateSource, _lastStageDuration, _sheen)

 public:
  std::vector<std::string> CreatedObjectiveNames() const override { return {"FRAGMENT_BLOCKER"}; }
  void HideSheen(bool hide) override { _sheen->HideSheen(hide); }

 protected:
  virtual void FallApart(float delay) = 0;

  Task<> RemoveLastLayer(float visualDelay) override {
    FallApart(visualDelay);
    BoardPieceUtilities::LockSlots(OccupiedSlots, visualDelay + _lastStageDuration);
    return ChocolateSource::RemoveLastLayer(visualDelay + _lastStageDuration);
  }

 private:
  float _lastStageDuration = 0;
  Ref<BoardPieceSheenTimer> _sheen;
};
REGISTER(WrappedChocolate)

/// The slab of four cells. It counts once, when it is gone.
class TwoByTwoFragmentBlocker : public WrappedChocolate {
  FIELDS(WrappedChocolate, _candyBarSpawnPoints, _createCandyBarDelay, _candyBarTravelDuration)

 public:
  Quaternion GetResetQuaternion() const override { return {}; }

  void RaiseCollectionEvent(float delay) override {
    if (_currentLayer == 0) WrappedChocolate::RaiseCollectionEvent(delay);
  }

 protected:
  BoardPieceInfo Product() const override {
    return {.Layer = 2,
            .Type = BoardPieceType::TwoSlotFragmentBlocker,
            .PieceDirection = BoardPieceDirection::Down};
  }

  void FallApart(float delay) override {
    for (const Ref<SceneObject>& point : _candyBarSpawnPoints)
      Send(1, point->Position(), delay + _createCandyBarDelay, _candyBarTravelDuration);
  }

 private:
  std::vector<Ref<SceneObject>> _candyBarSpawnPoints;
  float _createCandyBarDelay = 0, _candyBarTravelDuration = 1;
};
REGISTER(TwoByTwoFragmentBlocker)

/// The bar of two cells. Each of its layers counts.
class TwoSlotFragmentBlocker : public WrappedChocolate, public ThrownPiece {
  FIELDS(WrappedChocolate, _fragmentSpawnPoints, _createFragmentDelay)

 public:
  /// The bar's pictures are upright, as the slab makes it. A level may also lay a bar down.
  Quaternion GetResetQuaternion() const override {
    return BoardPieceUtilities::OffsetCol(Info.PieceDirection) == 0 ? Quaternion()
                                                                    : Quaternion::Euler(0, 0, 90);
  }

  void OnCreatedMoveStart(const Vector3& start, const Vector3& end) override {
    ThrownPiece::OnCreatedMoveStart(start, end);
    HideSheen(true);
    AnimatorTrigger("Created_Move_Start");
  }

  void OnCreatedMoveEnd() override { HideSheen(false); }

 protected:
  BoardPieceInfo Product() const override {
    return {.Type = BoardPieceType::OneByOneFragmentBlocker};
  }

  void FallApart(float delay) override {
    for (const Ref<SceneObject>& point : _fragmentSpawnPoints)
      Send(1, point->Position(), delay + _createFragmentDelay);
  }

 private:
  std::vector<Ref<SceneObject>> _fragmentSpawnPoints;
  float _createFragmentDelay = 0;
};
REGISTER(TwoSlotFragmentBlocker)
