#pragma once

#include "Scripts/LevelEditor/Kit/BoardPanel.h"

class TextField;
struct BoardChangesEvent;

/// Sets the size of the board, and clears it.
class SingleBoardSettingController : public BoardPanel {
  FIELDS(BoardPanel, _rowInput, _colInput)
  METHODS(ApplyRowColumn, ClearBoard)

 public:
  /// Makes a new board of the typed size.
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
