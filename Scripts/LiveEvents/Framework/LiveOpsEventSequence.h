#pragma once

#include "Engine/Content/Template.h"
#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"

ENUM(LiveOpsEventSequenceType, Intro, Start, End)

/// A scene that introduces, opens or closes the events of a family.
struct LiveOpsEventSequence {
  LiveOpsEventSequenceType SquenceType = LiveOpsEventSequenceType::Intro;
  Asset<Template> SequenceObject;
  RECORD(SquenceType, SequenceObject)
};
