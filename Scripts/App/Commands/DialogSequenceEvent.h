#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

/// How far a scripted sequence is.
struct DialogSequenceEvent : GameEvent {
  INNER_ENUM(EventType, SequenceStart, SequenceComplete, SequenceStepStart, SequenceStepComplete,
             SequenceStepSkip)
  EventType Type = EventType::SequenceStart;
  std::string Sequence;  ///< which one begins or ends, by its template
  std::string DialogKey, QuestId;
  std::string SelectedProp;  ///< the decoration that was chosen, and its look
  int SelectedConfig = 0;
  bool DoNotTriggerIdle = false;  ///< who took part stays as he is
};
