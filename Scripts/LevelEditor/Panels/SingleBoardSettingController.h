#pragma once

#include "Scripts/LevelEditor/Kit/BoardPanel.h"

class TextField;
struct BoardChangesEvent;

/// The size of the board, and a new start with it.
class SingleBoardSettingController : public BoardPanel {
  FIELDS(BoardPanel, _rowInput, _colInput)
  METHODS(ApplyRowColumn, ClearBoard)

 public:
  /// All that lay on the old board goes.
  void ApplyRowColumn();
  /// Keeps the board's shape.
  void ClearBoard();

 protected:
  void OnCreated() override;
  void Draw(BoardProfile& board) override;

 private:
  void OnBoardChanges(const BoardChangesEvent&) { Redraw(); }
  void Replace(BoardProfile board);

  Ref<TextField> _rowInput, _colInput;
};
