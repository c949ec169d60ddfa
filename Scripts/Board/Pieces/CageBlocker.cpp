#include "Scripts/Board/Pieces/CageBlocker.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Matching.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(CageBlocker)

void CageBlocker::Init(Ref<Board> board, const AboveBoardPieceInfo& info) {
  AboveBoardBaseObject::Init(std::move(board), info);
  _currentLayer = Info.Layer;
  ShowLayers(_currentLayer);
}

void CageBlocker::Tick() {
  if (IsDestroyed) return;
  if (_matchedForThisTurn && !BoardManager::Instance()->IsBoardInState<BoardStates::Matching>())
    _matchedForThisTurn = false;
  CagePiece();
}

void CageBlocker::CagePiece() {
  if (Ref<BoardBaseObject> piece = PieceInCell()) piece->Cage();
}

void CageBlocker::Matched(float visualDelay) {
  if (IsDestroyed || std::exchange(_matchedForThisTurn, true)) return;
  Ref<BoardBaseObject> piece = PieceInCell();
  if (_currentLayer <= 1) {
    AboveBoardBaseObject::Matched(visualDelay);
    PlaySound(AudioIdentifier::CAGE_CLEAR, visualDelay);
    if (piece) piece->Free(visualDelay);
  } else {
    --_currentLayer;
    if (piece) piece->DeActivate(visualDelay);
    DelayCall([this] { ShowLayers(_currentLayer); }, visualDelay);
    TriggerAfter("Match", visualDelay);
  }
  RaiseCollectionEvent(visualDelay);
  RaiseLayerRemoval();
  if (!IsObjective())
    VFXManager::Instance()->InitCageBlockerBurst(Object()->Position(), visualDelay);
}

Ref<BoardBaseObject> CageBlocker::PieceInCell() const {
  return GameBoard ? GameBoard->GetPiece(Info.Row, Info.Column) : nullptr;
}
