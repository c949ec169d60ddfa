#include "Scripts/LevelEditor/Grid/BoardEditorController.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Grid/SlotButton.h"
#include "Scripts/LevelEditor/Kit/EditedBoard.h"

REGISTER(BoardEditorController)

void BoardEditorController::OnCreated() {
  Events::AddListener(this, &BoardEditorController::OnBoardChanges);
}

void BoardEditorController::RefreshBoard() {
  ShowInfo({});
  for (const Ref<SceneObject>& cell : Object()->Children()) cell->Destroy();
  const BoardProfile* board = EditedBoard();
  if (!board) return;
  Get<Rectangle>()->SetSize(_cellSize * Vector2(board->ColumnCount, board->RowCount));
  std::vector<Ref<SlotButton>> cells;
  for (int row = 0; row < board->RowCount; ++row) {
    for (int column = 0; column < board->ColumnCount; ++column) {
      Ref<SceneObject> cell = Templates::Make(_cell, Object());
      cell->SetName(Format("{0}:{1}", row, column));
      cell->Get<Rectangle>()->SetAnchoredPosition(_cellSize * Vector2(column, row));
      cells.push_back(cell->Get<SlotButton>());
      cells.back()->Init({row, column});
    }
  }
  // Large pieces cover the cells beside them, so they come to the front once all cells are there.
  for (const Ref<SlotButton>& cell : cells) {
    if (cell->CoversOthers()) cell->Object()->MoveToFront();
  }
}

void BoardEditorController::ShowInfo(const std::string& text) {
  _info->SetText(text);
  _info->Object()->Parent()->SetActive(!text.empty());
}
