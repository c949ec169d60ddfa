#include "Scripts/Map/Characters/AnimatedCharacterProp.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Core/Events.h"

REGISTER(AnimatedCharacterProp)
REGISTER(EnableCharacterProp)

void EnableCharacterProp::OnCreated() {
  if (_disableOnQuestStart) Events::AddListener(this, &EnableCharacterProp::OnDialogSequence);
}

void EnableCharacterProp::OnDialogSequence(const DialogSequenceEvent& event) {
  if (event.Type == DialogSequenceEvent::EventType::SequenceStart) DisableProp();
}
