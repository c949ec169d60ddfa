#pragma once

// Interfaces of some kinds of pieces, found by `piece->As<T>()`.

#include <string>
#include <vector>

#include "Engine/Core/Ref.h"
#include "Engine/Math/Easing.h"
#include "Engine/Math/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

class BoardBaseObject;

/// Releases other pieces when it breaks.
struct IBoardObjectCreator {
  virtual ~IBoardObjectCreator() = default;
  virtual std::vector<BoardPieceInfo> CreatedObjectInfos() const = 0;
  virtual std::vector<std::string> CreatedObjectiveNames() const = 0;
};

/// Covers several cells and counts the hits of each.
struct IMultiSlotMatched {
  virtual ~IMultiSlotMatched() = default;
  virtual bool CanMatchAtSlot(int row, int column) const = 0;
};

/// Takes several hits.
struct IMultiLayerMatched {
  virtual ~IMultiLayerMatched() = default;
  virtual bool MatchedThisTurn() const = 0;
  virtual bool CanMultiMatchPerTurn() const = 0;
  virtual bool CanMatch() const = 0;
};

/// Leaves the board through a collector.
struct ICollectible {
  virtual ~ICollectible() = default;
  /// `indexOfCollected` counts the pieces that are taken together, from 1.
  virtual Task<> Collected(int indexOfCollected, int totalCollected) = 0;
};

/// Climbs past the piece above it after each turn.
struct IMovableClimber {
  virtual ~IMovableClimber() = default;
  virtual bool CanClimb() const = 0;
  /// Returns the seconds of the climb.
  virtual float Climb(Ref<BoardBaseObject> abovePiece) = 0;
};

/// Has its own way to fly in when it is created.
struct ICreatedMoveAnimated {
  virtual ~ICreatedMoveAnimated() = default;
  virtual Easing TweenType() const = 0;
  virtual void OnCreatedMoveStart(const Vector3& start, const Vector3& end) = 0;
  virtual void OnCreatedMoveEnd() = 0;
};

/// A light sweeps over the piece now and then.
struct IBoardSheenObject {
  virtual ~IBoardSheenObject() = default;
  virtual void HideSheen(bool hide) = 0;
};

/// Reacts to a tap although it cannot move.
struct ITapAnimated {
  virtual ~ITapAnimated() = default;
  virtual void OnTapRelease() = 0;
};
