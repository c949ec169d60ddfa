#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

/// How far a scripted sequence is.
struct DialogSequenceEvent : GameEvent {
  INNER_ENUM(EventType, SequenceStart, SequenceComplete, SequenceStepStart, SequenceStepComplete,
             SequenceStepSkip)
  EventType Type = EventType::SequenceStart;
};
