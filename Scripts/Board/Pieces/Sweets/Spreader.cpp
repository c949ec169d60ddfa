#include "Scripts/Board/Pieces/Sweets/Spreader.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/BoardManager.h"

REGISTER(Spreader)

Task<> Spreader::Matched(bool isAdjacentMatch, float visualDelay, bool) {
  if (IsDestroyed) co_return;
  if (IsCaged) co_return MatchAbovePiece(visualDelay);
  RaiseLayerRemoval();
  RaiseCollectionEvent(visualDelay);
  PlayStages({.delay = visualDelay});
  PlaySound(AudioIdentifier::HONEY_CLEAR);
  BoardManager::Instance()->CurrentSession()->SpreaderRemovedLastTurn = true;
  co_await BoardBaseObject::Matched(isAdjacentMatch, visualDelay, false);
}

// A trigger would come a frame too late, and show the whole cell in that frame.
void Spreader::Spread() { _animator->Play("Reveal"); }
