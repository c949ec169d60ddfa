#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Ref.h"

class Board;

/// A board at the moment of a loss, for designers who ask what defeats players.
struct HeatMapProfile {
  Ref<Board> board;
  std::vector<std::string> objectives;
};
