#pragma once

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Lookup/CharacterContentManager.h"
#include "Scripts/Map/Characters/Character2D.h"
#include "Scripts/Map/Characters/CharacterMover.h"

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
  CharacterContentManager& Content() const { return *_content; }

  /// Begins to load the characters of a map; `IsLoaded` tells the end.
  void Init(int mapId) {}
  void LoadMapHamsters(int mapId, std::function<void()> onComplete) {}
  bool IsLoaded() const { return true; }

  /// Brings all who are there by now, and gives everybody a place.
  void RefreshCharacters() {}
  void ResetAllCharacters() {}
  void RemoveAllCharacters() {}
  void EnableCharacters(bool enable) {}
  void ShowCharacters(bool visible, float duration) {}
  Ref<CharacterMover> MainCharacter() { return nullptr; }
  /// None when he is not there, or cannot be brought.
  Ref<CharacterMover> GetActiveCharacter(Characters character, bool spawnCharacter) {
    return nullptr;
  }
  /// Whether he has outfits.
  bool HasVanityId(Characters character) const { return false; }
  /// None for an outfit that is not listed.
  const VanityCharacterData* GetVanityCharacterData(int configIdx) const {
    bool isListed = configIdx >= 0 && configIdx < std::ssize(_vanityCharacterData);
    return isListed ? &_vanityCharacterData[configIdx] : nullptr;
  }

 private:
  std::vector<VanityCharacterData> _vanityCharacterData;
  Owner<CharacterContentManager> _content = Make<CharacterContentManager>();
};
