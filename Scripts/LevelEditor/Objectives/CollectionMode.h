#pragma once

#include "Engine/Interface/Controls.h"
#include "Scripts/LevelEditor/Kit/BoardPanel.h"

/// How many plain collectibles a level asks for, and how many may lie on its board.
class CollectionMode : public BoardPanel {
  FIELDS(BoardPanel, _targetInput, _initialCountInput, _maxAllowedInput)
  METHODS(OnInputEnd)

 public:
  void OnInputEnd();

 protected:
  void Draw(BoardProfile& board) override;

 private:
  Ref<TextField> _targetInput, _initialCountInput, _maxAllowedInput;
};
