#pragma once

#include <string>

#include "Scripts/App/Core/Singletons.h"

/// Finds the pictures of atlases that come after the game.
class AtlasLoader : public SceneSingleton<AtlasLoader> {
  FIELDS(SceneSingleton<AtlasLoader>)

 public:
  void RegisterAtlas(const std::string& atlas) {}
};
