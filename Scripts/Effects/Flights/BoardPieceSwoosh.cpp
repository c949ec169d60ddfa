#include "Scripts/Effects/Flights/BoardPieceSwoosh.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(BoardPieceSwoosh)

void BoardPieceSwoosh::Init(const std::string& objectId, Flight flight) {
  if (!objectId.empty()) _spriteRenderer->SetSprite(ContentSprite(objectId));
  StartRoutine(&BoardPieceSwoosh::Fly, std::move(flight));
}

void BoardPieceSwoosh::Init(const BoardPieceInfo& pieceInfo, Flight flight) {
  _spriteRenderer->SetSprite({});
  Placeholder = BoardManager::Instance()->CreatePiece(pieceInfo, true);
  if (Placeholder) {
    Placeholder->Object()->SetParent(Object());
    Placeholder->Object()->SetPosition(Object()->Position() +
                                       BoardManager::GetPieceOffSet(pieceInfo));
    Placeholder->UpdateSpriteSortingLayer(Constants::BoardEffectsSortingLayerName);
  }
  StartRoutine(&BoardPieceSwoosh::Fly, std::move(flight));
}

const Ref<SceneObject>& BoardPieceSwoosh::Picture() const { return _spriteRenderer->Object(); }

Task<> BoardPieceSwoosh::Fly(Flight flight) {
  TravelTime = flight.travelTime;
  TakeOffDelay = flight.takeoffDelay;
  _spriteRenderer->SetEnabled(false);
  co_await Delay(flight.delay);
  _spriteRenderer->SetEnabled(true);
  if (flight.onSwooshStart) flight.onSwooshStart(*this);
  co_await Motions::MoveAlong(Object(), std::move(flight.path), TravelTime)
      .Delay(TakeOffDelay)
      .Ease(Easing::InOutSine);
  if (flight.onSwooshEnd) flight.onSwooshEnd(*this);
  if (Placeholder) BoardPoolingManager::ReturnObjectToPool(Placeholder->Object());
  BoardPoolingManager::ReturnObjectToPool(Object());
}

void BoardPieceSwoosh::OnDeactivated() {
  Motions::StopAllOf(Picture());
  _spriteRenderer->SetAlpha(1);
  if (auto piece = std::exchange(Placeholder, nullptr))
    piece->UpdateSpriteSortingLayer(Constants::BoardGemsSortingLayerName);
}
