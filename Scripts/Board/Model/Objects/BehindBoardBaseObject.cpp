#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/States/BoardStates.h"

REGISTER(BehindBoardBaseObject)
REGISTER(MLayeredBehindBoardBaseBlocker)

void BehindBoardBaseObject::Init(Ref<Board> board, const BehindBoardPieceInfo& info) {
  BeginLife(std::move(board));
  Info = info;
  if (GameBoard) GameBoard->SetBehindBoardPiece(Info.Row, Info.Column, this);
}

Task<> BehindBoardBaseObject::Matched(float visualDelay) {
  if (IsDestroyed || !GameBoard) co_return;
  GameBoard->DestroyBehindBoardPiece(this, visualDelay);
  IsDestroyed = true;
}

void MLayeredBehindBoardBaseBlocker::OnActivated() {
  Events::AddListenerWhileActive(this, &MLayeredBehindBoardBaseBlocker::OnBoardState);
}

void MLayeredBehindBoardBaseBlocker::Init(Ref<Board> board, const BehindBoardPieceInfo& info) {
  Object()->SetActive(true);
  BehindBoardBaseObject::Init(std::move(board), info);
  _currentLayer = Info.Layer;
  if (_renderer) _renderer->SetOrder(Info.Row * OrdersPerRow + OrdersPerRow / 2);
}

Task<> MLayeredBehindBoardBaseBlocker::Matched(float visualDelay) {
  if (!TakesHit()) co_return;
  _matchedForThisTurn = true;
  MatchEffect(visualDelay);
  if (_currentLayer == 1)
    co_await BehindBoardBaseObject::Matched(visualDelay);
  else if (_currentLayer > 1)
    --_currentLayer;
  RaiseLayerRemoval();
}

void MLayeredBehindBoardBaseBlocker::OnBoardState(const BoardStateEvent& event) {
  if (event.Enters<BoardStates::Matchable>()) _matchedForThisTurn = false;
}
