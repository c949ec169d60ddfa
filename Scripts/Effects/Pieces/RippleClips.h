#pragma once

#include <string>

/// The name of the clip that pushes a piece away from a blast, `rows` and `columns` from it. The
/// push is hardest at `centerLayer` steps. Clips are made when first needed.
std::string RippleClip(int rows, int columns, int centerLayer);
