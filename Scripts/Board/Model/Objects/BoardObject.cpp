#include "Scripts/Board/Model/Objects/BoardObject.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/Utilities/AnimatorUtils.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(BoardObject)

void BoardObject::OnCreated() {
  if (!_renderer) _renderer = Get<SpriteRenderer>();
  if (!_animator) _animator = Get<Animator>();
}

void BoardObject::BeginLife(Ref<Board> board) {
  GameBoard = std::move(board);
  IsDestroyed = _hasRaisedCollection = _matchedForThisTurn = false;
  if (_animator) _animator->SetEnabled(!VFXManager::IsSilent());
}

void BoardObject::RaiseCollectionEvent(float delay) {
  if (!std::exchange(_hasRaisedCollection, true)) RaiseCollect({.Delay = delay});
}

void BoardObject::RaiseCollect(CollectEvent event) const {
  event.Name = _contentID;
  event.Position = PlaceOfBreaking();
  Events::Raise(event);
}

void BoardObject::RaiseLayerRemoval() {
  Events::Raise(MatchEvent{.EventType = MatchEvent::Type::LayerRemoval});
}

bool BoardObject::IsObjective() const {
  auto session = BoardManager::Exists() ? BoardManager::Instance()->CurrentSession() : nullptr;
  return session && session->IsObjective(_contentID);
}

bool BoardObject::BoardWaitsForTap() {
  return BoardManager::Exists() &&
         BoardManager::Instance()->IsBoardInState<BoardStates::Matchable>();
}

// The delay runs on the board's clock, like that of the pictures, not in the audio's real time.
void BoardObject::PlaySound(AudioIdentifier sound, float delay) {
  if (!VFXManager::IsSilent()) VFXManager::Instance()->PlaySound(sound, delay);
}

void BoardObject::ShowPicture(const std::string& contentId) {
  if (Asset<Sprite> sprite = ContentSprite(contentId); sprite && _renderer)
    _renderer->SetSprite(std::move(sprite));
}

void BoardObject::ShowLayers(int layers) {
  int shown = 1;
  while (shown < layers && ContentSprite(NumberedID(shown + 1))) ++shown;
  ShowPicture(NumberedID(shown));
}

void BoardObject::AnimatorTrigger(const std::string& trigger) {
  if (_animator && !VFXManager::IsSilent()) _animator->SetTrigger(trigger);
}

void BoardObject::TriggerAfter(const std::string& trigger, float delay, Ref<Animator> animator) {
  if (!animator) animator = _animator;
  if (!animator || VFXManager::IsSilent()) return;
  DelayCall(
      [animator, trigger] {
        AnimatorUtils::FinishCurrentState(*animator);
        animator->SetTrigger(trigger);
      },
      delay);
}

void BoardObject::DelayCall(std::function<void()> callback, float delay) {
  if (delay <= 0 || !Object()->IsActive())
    callback();
  else
    StartRoutine(&BoardObject::CallAfter, std::move(callback), delay);
}

Task<> BoardObject::CallAfter(std::function<void()> callback, float delay) {
  co_await Seconds(delay);
  callback();
}
