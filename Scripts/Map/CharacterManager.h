#pragma once

#include <memory>

#include "Engine/Data/Value.h"
#include "Scripts/App/Singletons.h"

/// The animal characters of the world map.
class CharacterManager : public SceneSingleton<CharacterManager> {
  FIELDS(SceneSingleton<CharacterManager>)

 public:
  void RefreshCharacters() {}
  void LoadFromContentCollection(const std::shared_ptr<const Value>& collection,
                                 bool overrideContents) {}
  void RemoveAllCharacters() {}
  void ShowCharacters(bool visible, float duration) {}
};
