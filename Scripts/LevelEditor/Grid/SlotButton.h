#pragma once

#include "Engine/Input/Mouse.h"
#include "Engine/Input/TouchTarget.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LevelEditor/Tools/CellTools.h"

/// One cell of the editor's grid: shows all that the edited board has there, and takes the clicks
/// of the tools.
class SlotButton : public Component, public TouchTarget, public MouseTarget {
  FIELDS(Component, _background, _coordinates, _piece, _cover, _picture, _label, _marks)

 public:
  void Init(BoardCoordinates cell);
  void DrawButton();
  /// Whether the cell's piece is a large one.
  bool CoversOthers() const { return _piece->Object()->IsOn() && _cover->IsOn(); }

  void OnFingerClick(const Finger&) override { OnLeftClick(); }
  void OnRightClick() override;
  void OnMiddleClick() override;
  void OnPointerEnter() override;
  void OnPointerLeave() override;

 private:
  void OnLeftClick();
  void Show(CellTools::Change change);
  void DrawPiece(const BoardPieceInfo& piece);
  void DrawMarks(const BoardProfile& board);
  void AddMark(const char* name, const std::string& label = "");

  Ref<Image> _background;
  Ref<Text> _coordinates;
  Ref<Rectangle> _piece;    // as large as the cells that it covers
  Ref<SceneObject> _cover;  // the frame around a large one
  Ref<Image> _picture;
  Ref<Text> _label;
  Ref<SceneObject> _marks;
  BoardCoordinates _cell;
};
