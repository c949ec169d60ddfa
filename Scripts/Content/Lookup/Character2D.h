#pragma once

#include <map>
#include <string>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"
#include "Engine/Drawing/Sprite.h"

/// The animals of the map. The names are keys of contents and dialogues.
ENUM(Characters, None, Diz, Penguin, Kit, Vez, Alpaca, RedPanda, Hyena, Parrot, Joy_Chef, Hamster_1,
     Hamster_2, Hamster_3, Hamster_4, Tiger, Hamster_5, Hamster_6, Hamster_7, Hamster_8, Hamster_9,
     Hamster_10, Glider, Lemur, Hamster_11, Chicken, Poodle, Bear, Camera, HamsterPirate, Jinx,
     HamsterPolice, Jubilee, HamsterAggy, Dollop, HamsterSnack, Tiny)
/// The moods in which portraits are drawn.
ENUM(CharacterEmote, Neutral, Excited, Surprised, Sad, Sleepy, Determined)

/// The portraits of a character, for dialogues: a row of Data/CharacterPortraits.json.
struct Character2D {
  Characters character = Characters::None;
  std::string nameKey;
  std::map<CharacterEmote, Asset<Sprite>> emotes;
  Asset<Sprite> defaultSprite;
  RECORD(character, Naming(nameKey, "text"), emotes, defaultSprite)

  Asset<Sprite> GetSprite(CharacterEmote emote) const {
    return emotes.contains(emote) ? emotes.at(emote) : defaultSprite;
  }
};
