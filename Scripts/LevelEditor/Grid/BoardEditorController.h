#pragma once

#include <string>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

/// The grid in the middle of the editor: a cell for each place of the edited board, row 0 at the
/// bottom. Rebuilt whenever the board changes.
class BoardEditorController : public Component {
  FIELDS(Component, _cell, _cellSize, _info)

 public:
  void RefreshBoard();
  /// Shows a text in a box over the grid's corner; an empty text hides the box.
  void ShowInfo(const std::string& text);

 protected:
  void OnCreated() override;
  void OnActivated() override { RefreshBoard(); }

 private:
  void OnBoardChanges(const BoardChangesEvent&) { RefreshBoard(); }

  Asset<Template> _cell;
  Vector2 _cellSize{88, 88};
  Ref<Text> _info;  // in its box
};
