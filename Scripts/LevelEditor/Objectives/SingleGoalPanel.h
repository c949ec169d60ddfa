#pragma once

#include "Engine/Interface/Controls.h"
#include "Scripts/LevelEditor/Kit/BoardPanel.h"

/// Base of the panels of levels that ask for one thing only: its number is typed or counted.
class SingleGoalPanel : public BoardPanel {
  FIELDS(BoardPanel, _targetInput)
  METHODS(OnInputEnd)

 public:
  void OnInputEnd();

 protected:
  /// `problem` is logged if no number was typed.
  SingleGoalPanel(const char* objectiveId, const char* problem)
      : _objectiveId(objectiveId), _problem(problem) {}
  void Draw(BoardProfile& board) override;
  /// Shows and stores what a button has counted.
  void SetTarget(int target);

 private:
  const char* _objectiveId;
  const char* _problem;
  Ref<TextField> _targetInput;
};
