#include "Scripts/LevelEditor/Panels/SingleBoardSettingController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

REGISTER(SingleBoardSettingController)

static constexpr int Most = Constants::VisibleBoardRowCount;

static int AsSize(int typed) { return typed >= 1 && typed <= Most ? typed : Most; }

void SingleBoardSettingController::OnCreated() {
  Events::AddListener(this, &SingleBoardSettingController::OnBoardChanges);
}

void SingleBoardSettingController::Draw(BoardProfile& board) {
  ShowNumber(_rowInput, board.RowCount);
  ShowNumber(_colInput, board.ColumnCount);
}

void SingleBoardSettingController::ApplyRowColumn() {
  auto [rows, columns] = TypedNumbers(
      "Cannot parse row and column number, please input digits only", Most, _rowInput, _colInput);
  Replace(BoardProfile::GenerateNewBoard(AsSize(rows), AsSize(columns)));
}

void SingleBoardSettingController::ClearBoard() {
  if (const BoardProfile* board = EditedBoard()) Replace(BoardProfile::ClearBoard(*board));
}

void SingleBoardSettingController::Replace(BoardProfile board) {
  Edit([&](BoardProfile& shown) { shown = std::move(board); });
  Events::Raise(BoardChangesEvent());
}
