#pragma once

#include "Scripts/App/Singletons.h"

/// The animal characters of the world map.
class CharacterManager : public SceneSingleton<CharacterManager> {
  FIELDS(SceneSingleton<CharacterManager>)

 public:
  void RefreshCharacters() {}
  void RemoveAllCharacters() {}
  void ShowCharacters(bool visible, float duration) {}
};
