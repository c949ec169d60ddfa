#include "Scripts/Map/Characters/CharacterGreetingCommand.h"

#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Map/Characters/CharacterManager.h"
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

void CharacterGreetingCommand::Execute() {
  CharacterManager::Instance()->SetCharacterBehavior(Characters::Diz, "GREET", length,
                                                     [self = Ref(this)] {
                                                       if (!self) return;
                                                       self->StopListening();
                                                       self->Complete();
                                                     });
}
