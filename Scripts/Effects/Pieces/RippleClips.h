#pragma once

#include <string>

/// The name of the clip with which a blast pushes a piece that stands so many rows and columns from
/// it; hardest on the ring that is `centerLayer` steps away. All are made from one, when first
/// asked for.
std::string RippleClip(int rows, int columns, int centerLayer);
