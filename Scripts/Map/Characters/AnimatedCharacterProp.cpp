#include "Scripts/Map/Characters/AnimatedCharacterProp.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Quests/Dialogue/DialogSequenceEvent.h"

REGISTER(AnimatedCharacterProp)
REGISTER(EnableCharacterProp)

void EnableCharacterProp::OnCreated() {
  if (_disableOnQuestStart) Events::AddListener(this, &EnableCharacterProp::OnDialogSequence);
}

void EnableCharacterProp::OnDialogSequence(const DialogSequenceEvent& event) {
  if (event.Type == DialogSequenceEvent::EventType::SequenceStart) DisableProp();
}
