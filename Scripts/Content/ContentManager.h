#pragma once

#include <functional>
#include <memory>
#include <string>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Value.h"
#include "Engine/Drawing/Sprite.h"

/// Looks up the pictures of items for the interface. The application root owns it.
class ContentManager : public Counted {
 public:
  /// None before the application root exists.
  static Ref<ContentManager> Instance();

  /// None for an item without a picture.
  void GetSprite(const std::function<void(Asset<Sprite>)>& callback, const std::string& itemId);
  bool IsAssetBundleLoaded(const std::string& key) const { return false; }
  /// When a level is left. Pictures go with their last holder, so there is nothing to do.
  void ReleaseContentHandles() {}
  /// A collection names items with their pictures; regions bring their own.
  void LoadFromContentCollection(const std::shared_ptr<const Value>& collection,
                                 bool overrideContents) {}
  /// Takes a collection that comes with the game.
  void LoadFromResourcesAsync(const std::string& name, const std::function<void()>& callback,
                              bool overrideContents) {
    if (callback) callback();
  }
};
