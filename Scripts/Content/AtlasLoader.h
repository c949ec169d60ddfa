#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Lookup/SpriteAtlas.h"

/// Keeps the atlases that come after the game, by their tags. A screen asks whether its atlas is
/// there, and shows something else while it is not.
class AtlasLoader : public SceneSingleton<AtlasLoader> {
  FIELDS(SceneSingleton<AtlasLoader>)

 public:
  using Atlas = std::shared_ptr<const SpriteAtlas>;
  /// May be empty. It is called also when nothing could be loaded.
  using Callback = std::function<void()>;

  void RegisterAtlas(const Atlas& atlas);
  /// Answers at once, or when the atlas is registered. Of those who wait for one tag, only the last
  /// is answered.
  void RequestAtlas(const std::string& tag, std::function<void(Atlas)> callback);
  bool CheckAtlasIsRegistered(const std::string& atlasName) const;
  /// None while the atlas is not there.
  Asset<Sprite> GetSpriteFromAtlas(const std::string& atlasName,
                                   const std::string& spriteName) const;
  void UnloadAtlas(const std::string& atlasName) { _atlases.erase(atlasName); }
  void ClearAtlases() { _atlases.clear(); }

  void LoadAtlasFromBundle(const std::shared_ptr<Bundle>& bundle, const std::string& atlasName,
                           const Callback& onComplete = {});
  /// One atlas of a hosted bundle; all of them for an empty name.
  Task<> LoadUIAssetBundle(std::string assetBundleName, std::string atlasName,
                           Callback callback = {});

 private:
  std::map<std::string, Atlas> _atlases;
  std::map<std::string, std::function<void(Atlas)>> _atlasRequests;
  std::set<std::string> _bundleLoadRequests;
};
