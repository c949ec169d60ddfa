#pragma once

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Lookup/CharacterContentManager.h"
#include "Scripts/Map/Character2D.h"

/// One outfit of the main character.
struct VanityCharacterData {
  std::string InventoryId;  ///< the item that grants it
  RECORD(InventoryId)
};

/// The animal characters of the world map.
class CharacterManager : public SceneSingleton<CharacterManager> {
  FIELDS(SceneSingleton<CharacterManager>, _vanityCharacterData)

 public:
  /// One without pictures for a character that has none.
  static Character2D GetCharacter2DPortrait(Characters character);
  void RefreshCharacters() {}
  CharacterContentManager& Content() const { return *_content; }
  void RemoveAllCharacters() {}
  void ShowCharacters(bool visible, float duration) {}
  /// None for an outfit that is not listed.
  const VanityCharacterData* GetVanityCharacterData(int configIdx) const {
    bool isListed = configIdx >= 0 && configIdx < std::ssize(_vanityCharacterData);
    return isListed ? &_vanityCharacterData[configIdx] : nullptr;
  }

 private:
  std::vector<VanityCharacterData> _vanityCharacterData;
  Owner<CharacterContentManager> _content = Make<CharacterContentManager>();
};
