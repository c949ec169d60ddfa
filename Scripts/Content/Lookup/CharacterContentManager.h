#pragma once

#include "Engine/Core/Format.h"
#include "Scripts/Content/Lookup/BaseContentManager.h"

/// The looks of the map's characters. A missing one is none, and logged.
class CharacterContentManager : public BaseContentManager<CharacterItemEntry> {
 public:
  Asset<Template> GetCharacterAsset(Characters character) const {
    return MemberOf(ToText(character), &CharacterItemEntry::characterAsset);
  }
  Asset<Character2D> GetCharacter2DAsset(Characters character) const {
    return MemberOf(ToText(character), &CharacterItemEntry::characterAsset2D);
  }
  std::string GetCharacterVanityId(Characters character) const {
    return MemberOf(ToText(character), &CharacterItemEntry::vanityID);
  }
};
