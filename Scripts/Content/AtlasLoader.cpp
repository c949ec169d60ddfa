#include "Scripts/Content/AtlasLoader.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"

REGISTER(AtlasLoader)

void AtlasLoader::RegisterAtlas(const Atlas& atlas) {
  if (!atlas) return DebugLog::LogError("[AtlasLoader] Try to register null atlas");
  _atlases[atlas->tag] = atlas;
  if (auto request = _atlasRequests.extract(atlas->tag); request && request.mapped())
    request.mapped()(atlas);
}

void AtlasLoader::RequestAtlas(const std::string& tag, std::function<void(Atlas)> callback) {
  if (!CheckAtlasIsRegistered(tag))
    _atlasRequests[tag] = std::move(callback);
  else if (callback)
    callback(_atlases.at(tag));
}

bool AtlasLoader::CheckAtlasIsRegistered(const std::string& atlasName) const {
  return _atlases.contains(atlasName);
}

Asset<Sprite> AtlasLoader::GetSpriteFromAtlas(const std::string& atlasName,
                                              const std::string& spriteName) const {
  auto found = _atlases.find(atlasName);
  return found == _atlases.end() ? Asset<Sprite>() : found->second->GetSprite(spriteName);
}

void AtlasLoader::LoadAtlasFromBundle(const std::shared_ptr<Bundle>& bundle,
                                      const std::string& atlasName, const Callback& onComplete) {
  RegisterAtlas(SpriteAtlas::Of(bundle, atlasName));
  if (onComplete) onComplete();
}

Task<> AtlasLoader::LoadUIAssetBundle(std::string assetBundleName, std::string atlasName,
                                      Callback callback) {
  if (_bundleLoadRequests.insert(assetBundleName).second) {
    if (auto bundle =
            co_await AssetBundleCache::LoadLatestAssetBundleAsync(assetBundleName, false, false)) {
      for (const std::string& name :
           atlasName.empty() ? bundle->Keys("Atlases") : std::vector{atlasName})
        LoadAtlasFromBundle(bundle, name);
    }
    _bundleLoadRequests.erase(assetBundleName);
  } else {
    DebugLog::LogWarning("Duplicate Asset bundle load request - " + assetBundleName);
  }
  if (callback) callback();
}
