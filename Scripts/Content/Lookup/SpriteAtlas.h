#pragma once

#include <memory>
#include <set>
#include <string>

#include "Engine/Content/Asset.h"
#include "Engine/Drawing/Sprite.h"

class Bundle;

/// Pictures that came together in a bundle, which stays open for as long as the atlas is held.
struct SpriteAtlas {
  /// Null if the bundle has no atlas of that name.
  static std::shared_ptr<const SpriteAtlas> Of(std::shared_ptr<Bundle> bundle,
                                               const std::string& atlasName);

  /// None if the atlas lacks the picture.
  Asset<Sprite> GetSprite(const std::string& name) const {
    return sprites.contains(name) ? Asset<Sprite>(name) : Asset<Sprite>();
  }

  std::string tag;
  std::set<std::string> sprites;
  std::shared_ptr<Bundle> bundle;
};
