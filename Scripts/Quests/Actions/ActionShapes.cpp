#include "Scripts/Quests/Actions/ActionShapes.h"

#include <algorithm>

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Quests/Tutorials/CanvasPlace.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// ImmediateAction.

void ImmediateAction::OnEnter(const Finisher& finish) {
  try {
    Act();
  } catch (const std::exception& error) {
    Log::Exception(ReadableName(typeid(*this).name()), error);
  }
  finish();
}

// CheckAction.

void CheckAction::OnEnter(const Finisher& finish) {
  if (const std::string* event = FindEvent())
    Send(*event);
  else
    finish();
}

// AwaitingAction.

namespace {

/// Whether the player can tap it. They cannot tap a tutorial's pointer, nor a message that stays
/// until they obey.
bool TakesTaps(const Ref<SceneObject>& lifted) {
  if (!lifted || !lifted->IsActive() || lifted->Get<PointerPlace>()) return false;
  Ref<FTUEDialoguePopup> message = lifted->Get<FTUEDialoguePopup>();
  return !message || message->ClosesOnTap();
}

/// Whether the screen is dark and the player can tap nothing. What a tutorial has lifted may be
/// gone for good. While scenes change, it can be hidden for as long as that takes.
bool IsPlayerShutIn() {
  if (!ScrimController::Exists() || !ScrimController::Instance()->ScrimEnabled()) return false;
  return !UIManager::Instance()->IsOpeningPopup() &&
         !GameCanvas::Instance()->TransitionScreen()->IsOn() &&
         std::ranges::none_of(ScrimController::Instance()->LiftedObjects(), TakesTaps);
}

}  // namespace

void AwaitingAction::OnTick() {
  constexpr double Moment = 1;  // enough for a popup to open or a board to change its state
  const double now = Clock::Unscaled();
  Outlook outlook = GetOutlook();
  if (outlook == Outlook::Open && IsPlayerShutIn()) outlook = Outlook::Lost;
  if (std::exchange(_outlook, outlook) != outlook) _outlookSince = now;
  if (outlook == Outlook::Open || now - _outlookSince < Moment) return;
  if (outlook == Outlook::Done) return _finish();
  _outlookSince = now;
  Send("LOST");
}

// PopupAction.

/// Not a routine, so that a popup is set up even if the scene has ended meanwhile.
Task<> PopupAction::Open(Finisher finish) {
  End end = EndsWhen();
  if (end == End::AtOnce) finish();
  _popup = co_await Bring();
  if (!_popup) {
    DebugLog::LogError(Format("{0} finds no popup", ReadableName(typeid(*this).name())));
    co_return finish();
  }
  if (_hasLeft && ClosesOnExit()) co_return UIManager::Instance()->ClosePopup(_popup);
  try {
    SetUpPopup(*_popup);
  } catch (const std::exception& error) {
    Log::Exception(ReadableName(typeid(*this).name()), error);
    UIManager::Instance()->ClosePopup(_popup);
  }
  if (end == End::Closed) co_await Until([popup = _popup] { return !popup; });
  finish();
}

void PopupAction::OnExit() {
  _hasLeft = true;
  if (ClosesOnExit() && _popup) Close(*_popup);
}

// Characters.

Ref<CharacterMover> FindCharacter(Characters name, const Ref<SceneObject>& object) {
  if (name != Characters::None) return CharacterManager::Instance()->GetActiveCharacter(name, true);
  return object ? object->Get<CharacterMover>() : nullptr;
}

void CharacterAction::Act() {
  if (Ref<CharacterMover> found = FindCharacter(characterName, OrOwner(character))) Act(*found);
}
