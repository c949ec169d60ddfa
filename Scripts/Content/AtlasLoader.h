#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Lookup/SpriteAtlas.h"

/// Keeps atlases that are loaded after the game, by their tags. A screen asks whether its atlas is
/// loaded, and shows something else until then.
class AtlasLoader : public SceneSingleton<AtlasLoader> {
  FIELDS(SceneSingleton<AtlasLoader>)

 public:
  using Atlas = std::shared_ptr<const SpriteAtlas>;
  /// May be empty. Also called if nothing could be loaded.
  using Callback = std::function<void()>;

  void RegisterAtlas(const Atlas& atlas);
  /// Calls back at once, or when the atlas is registered. Of several callbacks for one tag, only
  /// the last is called.
  void RequestAtlas(const std::string& tag, std::function<void(Atlas)> callback);
  bool CheckAtlasIsRegistered(const std::string& atlasName) const;
  /// None until the atlas is loaded.
  Asset<Sprite> GetSpriteFromAtlas(const std::string& atlasName,
                                   const std::string& spriteName) const;
  void UnloadAtlas(const std::string& atlasName) { _atlases.erase(atlasName); }
  void ClearAtlases() { _atlases.clear(); }

  void LoadAtlasFromBundle(const std::shared_ptr<Bundle>& bundle, const std::string& atlasName,
                           const Callback& onComplete = {});
  /// Loads one atlas of a hosted bundle, or all if `atlasName` is empty.
  Task<> LoadUIAssetBundle(std::string assetBundleName, std::string atlasName,
                           Callback callback = {});

 private:
  std::map<std::string, Atlas> _atlases;
  std::map<std::string, std::function<void(Atlas)>> _atlasRequests;
  std::set<std::string> _bundleLoadRequests;
};
