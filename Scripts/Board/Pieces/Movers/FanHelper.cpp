#include "Scripts/Board/Pieces/Movers/FanHelper.h"

#include <algorithm>

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Pieces/Movers/FanBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"

float FanHelper::ActivateFans(BoardManager& manager, float delay) {
  float longest = 0;
  for (const Ref<FanBlocker>& fan : manager.CurrentBoard()->GetFanBlockers())
    longest = std::max(longest, fan->PushPieces(delay));
  return longest;
}
