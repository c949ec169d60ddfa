#include "Scripts/Board/Model/Objects/Collectible.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(Collectible)

void Collectible::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(std::move(board), info, placeholder);
  if (_gingerbreadMan) _gingerbreadMan->Init(this);
}

Task<> Collectible::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (IsCaged) MatchAbovePiece(visualDelay);
  co_return;
}

Task<> Collectible::Collected(int indexOfCollected, int totalCollected) {
  Events::Raise(MatchEvent{.EventType = MatchEvent::Type::Collect});
  RaiseCollect({.IndexOfMultipleEvents = indexOfCollected, .TotalEvents = totalCollected});
  DestroyPiece(0);
  co_return;
}

void Collectible::OnTapRelease() {
  constexpr int aboveAllRows = 10;
  constexpr float reactionTime = 0.5f;
  BoardBaseObject::OnTapRelease();
  if (_gingerbreadMan) _gingerbreadMan->PlayTapAnimation();
  UpdateSpriteSortingOrder(aboveAllRows);
  DelayCall([this] { UpdateSpriteSortingOrder(Info.Row); }, reactionTime);
}

void Collectible::ForceIdle() {
  if (_gingerbreadMan) _gingerbreadMan->ForceIdle();
}

void Collectible::AddToScrim() {
  ForceIdle();
  if (auto scrim = ScrimController::Instance()) scrim->AddSceneObjectToActiveScrimLayer(Object());
}
