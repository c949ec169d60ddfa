#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Content/Lookup/Character2D.h"

/// Sets a portrait's mood, or keeps it beyond the spoken line.
struct CharacterEmoteEvent : GameEvent {
  INNER_ENUM(EventType, SkipEmote, SetEmote)
  EventType Type = EventType::SkipEmote;
  Characters character = Characters::None;
  CharacterEmote emote = CharacterEmote::Neutral;
  bool setDefault = false;  ///< from now on, the mood also stands for `Neutral`
};
