#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

/// The progress of a scripted sequence.
struct DialogSequenceEvent : GameEvent {
  INNER_ENUM(EventType, SequenceStart, SequenceComplete, SequenceStepStart, SequenceStepComplete,
             SequenceStepSkip)
  EventType Type = EventType::SequenceStart;
  std::string Sequence;  ///< the template of the one that begins or ends
  std::string DialogKey, QuestId;
  std::string SelectedProp;  ///< the decoration that was chosen, and its look
  int SelectedConfig = 0;
  bool DoNotTriggerIdle = false;  ///< the characters stay as they are
};
