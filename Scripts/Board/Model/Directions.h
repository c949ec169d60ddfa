#pragma once

#include "Engine/Data/Enum.h"

// The ways across a board. Row 0 is at the bottom, column 0 on the left.

/// One of the eight neighbours of a cell.
ENUM(Side, Null, Top, Bottom, Right, Left, TopRight, TopLeft, BottomRight, BottomLeft)

/// Where a rocket flies or a fan blows.
ENUM(Direction, Null, Left, Right, Up, Down, UpLeft, UpRight, DownLeft, DownRight)

/// Where pieces fall from a slot.
ENUM(Gravity, Down, Left, Right, Up)
