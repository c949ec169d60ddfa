#include "Scripts/Quests/Actions/ActionShapes.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Map/Characters/CharacterManager.h"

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

void AwaitingAction::OnTick() {
  constexpr double Moment = 1;  // enough for a popup to open or a board to change its state
  const double now = Clock::Unscaled();
  const Outlook outlook = GetOutlook();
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
