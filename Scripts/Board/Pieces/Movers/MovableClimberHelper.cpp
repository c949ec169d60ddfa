#include "Scripts/Board/Pieces/Movers/MovableClimberHelper.h"

#include <algorithm>

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Movers/ClimbingCollectible.h"
#include "Scripts/Board/Session/BoardManager.h"

bool MovableClimberHelper::ClimbersCanClimb(const BoardManager& manager) {
  return std::ranges::any_of(manager.CurrentBoard()->GetPieces<ClimbingCollectible>(),
                             [](const auto& climber) { return climber->CanClimb(); });
}

float MovableClimberHelper::MoveAllClimbers(BoardManager& manager) {
  Ref<Board> board = manager.CurrentBoard();
  std::vector<Ref<ClimbingCollectible>> climbers = board->GetPieces<ClimbingCollectible>();
  std::ranges::reverse(climbers);
  float longest = 0;
  for (const Ref<ClimbingCollectible>& climber : climbers) {
    Ref<BoardBaseObject> above = board->GetPiece(*climber, Side::Top);
    bool givesWay =
        above && above->Info.IsMovable && !BoardPieceUtilities::IsTwoSlotMovable(above->Info);
    if (givesWay && climber->CanClimb()) longest = std::max(longest, climber->Climb(above));
  }
  return longest;
}
