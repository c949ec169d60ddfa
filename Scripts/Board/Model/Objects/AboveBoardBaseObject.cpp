#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"

REGISTER(AboveBoardBaseObject)

void AboveBoardBaseObject::Init(Ref<Board> board, const AboveBoardPieceInfo& info) {
  BeginLife(std::move(board));
  Info = info;
  if (GameBoard) GameBoard->SetAboveBoardPiece(Info.Row, Info.Column, this);
}

void AboveBoardBaseObject::Matched(float visualDelay) {
  if (IsDestroyed || !GameBoard) return;
  GameBoard->DestroyAboveBoardPiece(this, visualDelay);
  IsDestroyed = true;
}

void AboveBoardBaseObject::UpdateSprite() {
  if (!_contentID.empty()) ShowPicture(_contentID);
}
