#pragma once

#include "Scripts/LevelEditor/Kit/EditedBoard.h"

/// Base of the panels that edit the shown board. All that is typed goes straight into the level.
class BoardPanel : public Component {
  FIELDS(Component)

 protected:
  void OnActivated() override { Redraw(); }

  /// Shows the board in all controls, without calling their handlers.
  virtual void Draw(BoardProfile& board) = 0;
  void Redraw() {
    Edit([](BoardProfile&) {});
  }
  /// Changes the board and shows it again. Does nothing if no level is open.
  template <class Change>
  void Edit(Change change) {
    if (BoardProfile* board = EditedBoard()) {
      change(*board);
      Draw(*board);
    }
  }
};
