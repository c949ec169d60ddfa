#pragma once

// What some kinds of pieces offer beyond the common base; asked for with `piece->As<T>()`.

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
  /// A collector has taken it, as the given one, counted from 1, of those taken together.
  virtual Task<> Collected(int indexOfCollected, int totalCollected) = 0;
};

/// Climbs past the piece above it after each turn.
struct IMovableClimber {
  virtual ~IMovableClimber() = default;
  virtual bool CanClimb() const = 0;
  /// Answers the seconds that it takes.
  virtual float Climb(Ref<BoardBaseObject> abovePiece) = 0;
};

/// Has its own way to fly in when it is created.
struct ICreatedMoveAnimated {
  virtual ~ICreatedMoveAnimated() = default;
  virtual Easing TweenType() const = 0;
  virtual void OnCreatedMoveStart(const Vector3& start, const Vector3& end) = 0;
  virtual void OnCreatedMoveEnd() = 0;
};

/// A light sweeps over it now and then.
struct IBoardSheenObject {
  virtual ~IBoardSheenObject() = default;
  virtual void HideSheen(bool hide) = 0;
};

/// Answers a tap although it cannot move.
struct ITapAnimated {
  virtual ~ITapAnimated() = default;
  virtual void OnTapRelease() = 0;
};
