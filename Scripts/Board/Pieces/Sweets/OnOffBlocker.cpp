#include "Scripts/Board/Pieces/Sweets/OnOffBlocker.h"

#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"

REGISTER(OnOffBlocker)

namespace {

const BoardSessionManager& Session() { return *BoardManager::Instance()->CurrentSession(); }
bool IsToBeOpen() { return Session().Moves() % 2 != 0; }

}  // namespace

void OnOffBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(std::move(board), info, placeholder);
  SetOn(IsToBeOpen());
  if (IsOn) AnimatorTrigger("isOn");
  Events::AddListenerWhileActive(this, &OnOffBlocker::OnHUDUpdate);
}

Task<> OnOffBlocker::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (!IsOn || IsDestroyed) co_return;
  PlayStages({.delay = visualDelay});
  RaiseCollectionEvent(visualDelay);
  co_await BoardBaseObject::Matched(isAdjacentMatch, visualDelay, matchedByBooster);
}

Task<float> OnOffBlocker::OnPostTurn() {
  UpdateState();
  co_return Constants::PostActionWaitDuration;
}

void OnOffBlocker::SetOn(bool isOn) {
  IsOn = isOn;
  _tapCollider->SetEnabled(isOn);
}

void OnOffBlocker::UpdateState() {
  if (IsOn == IsToBeOpen()) return;
  SetOn(!IsOn);
  PlayStages({.on = IsOn ? "Open" : "Close"});
}

/// Added moves count at once, a spent move at the end of its turn.
void OnOffBlocker::OnHUDUpdate(const BoardHUDUpdateEvent& msg) {
  if (msg.Event == BoardHUDUpdateEvent::UpdateEvent::UPDATE_MOVES && !Session().TurnMade)
    UpdateState();
}
