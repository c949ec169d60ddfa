#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Content/Lookup/Character2D.h"

/// Sets or keeps the mood of a portrait beyond the line that is spoken.
struct CharacterEmoteEvent : GameEvent {
  INNER_ENUM(EventType, SkipEmote, SetEmote)
  EventType Type = EventType::SkipEmote;
  Characters character = Characters::None;
  CharacterEmote emote = CharacterEmote::Neutral;
  bool setDefault = false;  ///< it is how he looks from now on when nothing else is said
};
