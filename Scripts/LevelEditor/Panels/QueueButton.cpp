/*
 * Shows a piece as a tinted button with a short name, and passes the button's index to a callback
 * when clicked. Init sets both the index and the callback.
 */
#include "Scripts/LevelEditor/Panels/QueueButton.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Kit/PieceTint.h"

REGISTER(QueueButton)

static std::string NameOf(const BoardPieceInfo& piece) {
  switch (piece.Type) {
    case BoardPieceType::MultiLayeredBlocker:
      // An immovable blocker with 3 layers reads "3IM", a movable one with 2 layers "2M".
      return ToText(piece.Layer) + (piece.IsMovable ? "M" : "IM");
    case BoardPieceType::MovableColorConverter:
      return "MCC";
    default:
      return ToText(piece.Type);
  }
}

void QueueButton::Init(int index, const BoardPieceInfo& info, Callback btnCallback,
                       const std::string& addtText) {
  _index = index;
  _onClick = std::move(btnCallback);
  DrawButton(info, addtText);
}

void QueueButton::DrawButton(const BoardPieceInfo& piece, const std::string& addtText) {
  _addtText->SetText(addtText);
  _bkImg->SetColor(PieceTint(piece));
  _pieceText->SetText(NameOf(piece));
}

// Calls a copy, which lives on even if the button and its _onClick are destroyed meanwhile.
void QueueButton::OnClick() {
  // The callback may rebuild the list, and this button with it.
  if (Callback callback = _onClick) callback(_index);
}
