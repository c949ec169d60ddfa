#pragma once

#include <string>

/// The name of the clip that pushes a piece away from a blast. `rows` and `columns` lead from the
/// blast to the piece. The push is hardest `centerLayer` steps away. Clips are made when first
/// needed.
std::string RippleClip(int rows, int columns, int centerLayer);
