#include "Scripts/Board/Pieces/Sweets/OnOffBlocker.h"

#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Board/Session/BoardManager.h"

REGISTER(OnOffBlocker)

namespace {

int MovesLeft() { return BoardManager::Instance()->CurrentSession()->Moves(); }
bool IsOpenAt(int moves) { return moves % 2 != 0; }

}  // namespace

void OnOffBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(std::move(board), info, placeholder);
  SetOn(IsOpenAt(MovesLeft()));
  if (IsOn) AnimatorTrigger("isOn");
  Events::AddListenerWhileActive(this, &OnOffBlocker::OnSessionEvent);
}

Task<> OnOffBlocker::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (!IsOn || IsDestroyed) co_return;
  PlayStages({.delay = visualDelay});
  RaiseCollectionEvent(visualDelay);
  co_await BoardBaseObject::Matched(isAdjacentMatch, visualDelay, matchedByBooster);
}

Task<float> OnOffBlocker::OnPostTurn() {
  UpdateState(MovesLeft());
  co_return Constants::PostActionWaitDuration;
}

void OnOffBlocker::SetOn(bool isOn) {
  IsOn = isOn;
  _tapCollider->SetEnabled(isOn);
}

void OnOffBlocker::UpdateState(int moves) {
  if (IsOn == IsOpenAt(moves)) return;
  SetOn(!IsOn);
  PlayStages({.on = IsOn ? "Open" : "Close"});
}

// Moves are only granted when none is left, so those added are all that there are.
void OnOffBlocker::OnSessionEvent(const SessionEvent& msg) {
  if (msg.EventType == SessionEvent::SessionEventType::AddMove) UpdateState(msg.AddedMoves);
}
