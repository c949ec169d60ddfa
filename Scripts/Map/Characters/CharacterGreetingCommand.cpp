#include "Scripts/Map/Characters/CharacterGreetingCommand.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/UI/Framework/UIManager.h"

CharacterGreetingCommand::CharacterGreetingCommand() {
  Events::AddListener(this, &CharacterGreetingCommand::OnPopup);
  Events::AddListener(this, &CharacterGreetingCommand::OnDialogSequence);
}

void CharacterGreetingCommand::Cancel() {
  _popUpCancel = true;
  StopListening();
}

void CharacterGreetingCommand::StopListening() {
  Events::RemoveListener(this, &CharacterGreetingCommand::OnPopup);
  Events::RemoveListener(this, &CharacterGreetingCommand::OnDialogSequence);
}

bool CharacterGreetingCommand::CanExecute() const {
  return !_popUpCancel && UIManager::Instance()->PopupCount() == 0 &&
         !QuestManager::Instance().InQuestSequence();
}

void CharacterGreetingCommand::Execute() { _greeting = Greet(); }

/// Also ends the wait for clouds, which a soft restart removes.
void CharacterGreetingCommand::Terminate() {
  _greeting.Stop();
  TimedCommand::Terminate();
}

/// Waits until the clouds have parted. Shortens the greeting by that time, so that the next command
/// comes no later.
Task<> CharacterGreetingCommand::Greet() {
  const double start = Clock::Now();
  co_await Until(
      [this] { return _popUpCancel || !RegionSectorManager::Instance()->AreCloudsParting(); });
  if (_popUpCancel) co_return Complete();
  const float left = length - static_cast<float>(Clock::Now() - start);
  CharacterManager::Instance()->SetCharacterBehavior(Characters::Diz, "GREET", left,
                                                     [self = Ref(this)] {
                                                       if (!self) return;
                                                       self->StopListening();
                                                       self->Complete();
                                                     });
}
