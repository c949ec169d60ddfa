#pragma once

#include <map>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"
#include "Engine/Drawing/Sprite.h"

ENUM(Characters, None, Diz)
ENUM(CharacterEmote, Neutral, Happy, Excited, Surprised, Sad)

/// The portraits of a character, for dialogues: a row of Data/CharacterPortraits.json.
struct Character2D {
  std::map<CharacterEmote, Asset<Sprite>> emotes;
  Asset<Sprite> defaultSprite;
  RECORD(emotes, defaultSprite)

  Asset<Sprite> GetSprite(CharacterEmote emote) const {
    return emotes.contains(emote) ? emotes.at(emote) : defaultSprite;
  }
};
