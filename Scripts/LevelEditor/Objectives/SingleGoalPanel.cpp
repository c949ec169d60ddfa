/*
 * Shows and stores the one goal named by _objectiveId. Typed and counted numbers both end in
 * SetTarget, so they are stored in the same way.
 */
#include "Scripts/LevelEditor/Objectives/SingleGoalPanel.h"

#include "Scripts/LevelEditor/Kit/TypedNumbers.h"

void SingleGoalPanel::Draw(BoardProfile& board) {
  ShowNumber(_targetInput, board.BoardObjectives.Objectives[_objectiveId]);
}

void SingleGoalPanel::OnInputEnd() {
  auto [target] = TypedNumbers(_problem, 0, _targetInput);
  SetTarget(target);
}

void SingleGoalPanel::SetTarget(int target) {
  Edit([&](BoardProfile& board) { board.BoardObjectives.Objectives[_objectiveId] = target; });
}
