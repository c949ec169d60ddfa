#pragma once

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"

// Directions on a board. Row 0 is at the bottom, column 0 on the left.

/// One of the eight neighbours of a cell.
ENUM(Side, Null, Top, Bottom, Right, Left, TopRight, TopLeft, BottomRight, BottomLeft)

/// Where a rocket flies or a fan blows.
ENUM(Direction, Null, Left, Right, Up, Down, UpLeft, UpRight, DownLeft, DownRight)

/// Where pieces fall from a slot.
ENUM(Gravity, Down, Left, Right, Up)

struct BoardCoordinates {
  int row = 0, column = 0;
  friend bool operator==(const BoardCoordinates&, const BoardCoordinates&) = default;
  RECORD(row, column)
};

/// A rectangle of cells, its bounds included.
struct VisibleArea {
  int MinRow = 0, MaxRow = 0, MinColumn = 0, MaxColumn = 0;
};

namespace GravityUtils {

constexpr int OffsetRow(Side side) {
  using enum Side;
  return (side == Top || side == TopRight || side == TopLeft) -
         (side == Bottom || side == BottomRight || side == BottomLeft);
}
constexpr int OffsetCol(Side side) {
  using enum Side;
  return (side == Right || side == TopRight || side == BottomRight) -
         (side == Left || side == TopLeft || side == BottomLeft);
}
constexpr int OffsetRow(Gravity gravity) {
  return (gravity == Gravity::Up) - (gravity == Gravity::Down);
}
constexpr int OffsetCol(Gravity gravity) {
  return (gravity == Gravity::Right) - (gravity == Gravity::Left);
}
Side ToSide(Gravity gravity);
Gravity OppositeSide(Gravity gravity);
/// `Left` for diagonals and `Null`.
Side OppositeSide(Side side);
Direction Opposite(Direction direction);

}  // namespace GravityUtils
