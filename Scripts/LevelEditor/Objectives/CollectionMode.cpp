/*
 * Shows and stores the plain collectible's target, its initial count and its limit on the board.
 */
#include "Scripts/LevelEditor/Objectives/CollectionMode.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"

REGISTER(CollectionMode)

static constexpr const char* Goal = BoardPieceUtilities::COLLECTIBLE_OBJECTIVE_NAME;

void CollectionMode::Draw(BoardProfile& board) {
  LevelObjective& goals = board.BoardObjectives;
  // Indexing adds the goal if the board has none, so merely drawing can change the level.
  ShowNumber(_targetInput, goals.Objectives[Goal]);
  ShowNumber(_initialCountInput, goals.CollectibleInitalCount);
  ShowNumber(_maxAllowedInput, goals.CollectibleMaxAllowedOnBoard);
}

// Reads all three fields whichever was edited, so the other two numbers are stored again.
void CollectionMode::OnInputEnd() {
  auto [target, initial, most] =
      TypedNumbers("Cannot parse input", 0, _targetInput, _initialCountInput, _maxAllowedInput);
  Edit([&](BoardProfile& board) {
    board.BoardObjectives.Objectives[Goal] = target;
    board.BoardObjectives.CollectibleInitalCount = initial;
    board.BoardObjectives.CollectibleMaxAllowedOnBoard = most;
  });
}
