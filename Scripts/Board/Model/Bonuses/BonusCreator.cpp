#include "Scripts/Board/Model/Bonuses/BonusCreator.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(BonusCreator)

void BonusCreator::UpdateSprite() {
  AboveBoardBaseObject::UpdateSprite();
  if (_backRenderer) _backRenderer->SetSprite(ContentSprite(_contentID + "_BACK"));
}

float BonusCreator::OnPostTurn() {
  if (!Info.BonusToCreate) return 0;
  Ref<BoardBaseObject> piece = HeldPiece();
  if (piece && IsAssignedBouns(*piece)) return 0;
  SpawnBonusPiece(piece);
  return Constants::PostActionWaitDuration;
}

void BonusCreator::Tick() {
  if (Ref<BoardBaseObject> piece = HeldPiece())
    piece->Info.IsMovable = BoardManager::Instance()->IsBoardInState<BoardStates::Boosting>();
}

Ref<BoardBaseObject> BonusCreator::HeldPiece() const {
  return GameBoard ? GameBoard->GetPiece(Info.Row, Info.Column) : nullptr;
}

bool BonusCreator::IsAssignedBouns(const BoardBaseObject& piece) const {
  const BoardPieceInfo& wanted = *Info.BonusToCreate;
  if (piece.Info.Type == BoardPieceType::BonusCombo) return true;
  return piece.Info.Type == wanted.Type &&
         (piece.Info.Color == wanted.Color || wanted.Color == BoardPieceColor::RandomColor);
}

void BonusCreator::SpawnBonusPiece(const Ref<BoardBaseObject>& oldObj) {
  VFXManager::Instance()->BonusCreatorEffect(oldObj,
                                             PlacedAt(*Info.BonusToCreate, Info.Row, Info.Column),
                                             GameBoard->GetSlot(Info.Row, Info.Column));
}
