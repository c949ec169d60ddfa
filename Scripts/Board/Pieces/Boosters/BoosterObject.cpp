#include "Scripts/Board/Pieces/Boosters/BoosterObject.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"

REGISTER(BoosterObject)

Task<> BoosterObject::Matched(bool, float visualDelay, bool) {
  if (IsDestroyed) co_return;
  co_await BoosterEffect(visualDelay);
  co_await BoardBaseObject::Matched(false, visualDelay, false);
}

Ref<Slot> BoosterObject::TappedSlot() const { return GameBoard->GetSlot(Info.Row, Info.Column); }
