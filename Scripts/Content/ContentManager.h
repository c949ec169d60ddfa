#pragma once

#include "Engine/Drawing/Sprite.h"
#include "Scripts/Content/Lookup/BaseContentManager.h"

class Image;
class SceneObject;
class SpriteRenderer;
class Text;

/// The pictures, models and materials of items, by content id. An id that no collection has is used
/// as an address: a key of the engine. `GameManager` owns it.
class ContentManager : public BaseContentManager<ItemEntry> {
 public:
  using OnSprite = std::function<void(Asset<Sprite>)>;
  using SceneObjects = std::map<std::string, Ref<SceneObject>>;

  /// None before `GameManager` exists.
  static Ref<ContentManager> Instance();

  // Hosted collections. These call back at once if the collection is loaded.
  void LoadTeamThemeElements(const std::string& theme, const Callback& callback);
  void LoadSeasonPassTheme(const std::string& theme, const Callback& callback);
  bool IsSeasonPassThemeLoaded(const std::string& theme) const;
  void LoadProfilePictures(const Callback& callback);

  // Pictures are delivered within the call, because their pages are decoded in the background. A
  // missing picture is none, and logged except by the `Try` functions.
  /// The look-up behind all others. It loads, keeps and logs nothing.
  Asset<Sprite> FindSprite(const std::string& itemId) const;
  Task<Asset<Sprite>> GetSpriteAsync(std::string itemId);
  Task<Asset<Sprite>> GetSpriteAsync(Asset<Sprite> reference);
  Task<Asset<Sprite>> TryGetSpriteAsync(std::string itemId);
  void GetSprite(const OnSprite& callback, const std::string& itemId);
  void GetSprite(const OnSprite& callback, const Asset<Sprite>& reference);
  void TryGetSprite(const OnSprite& callback, const std::string& itemId);
  /// Switches the renderer off if there is no picture.
  void GetSprite(const Ref<SpriteRenderer>& renderer, const std::string& itemId,
                 const Callback& onComplete = {});
  /// If there is no picture, switches the image off and does not call `onComplete`.
  void GetSprite(const Ref<Image>& image, const std::string& itemId,
                 const Callback& onComplete = {});

  Task<Asset<Material>> TryGetMaterialAsync(std::string itemId);
  void TryGetMaterial(const std::function<void(Asset<Material>)>& callback,
                      const std::string& itemId);
  /// Colours the letters; a missing material leaves them as they are.
  void TryGetMaterial(const std::vector<Ref<Text>>& texts, const std::string& itemId);
  // Only collections are searched.
  Asset<Material> GetMaterial(const std::string& itemId) const;
  Asset<Template> GetAsset(const std::string& itemId) const;

  /// Releases what was loaded by address. Called when a level is left.
  void ReleaseContentHandles() { _contentHandles.clear(); }

  // Only addresses are searched. Missing assets are none.
  /// Finds a picture by its own name, or by one in Data/SpriteAliases.json.
  static Asset<Sprite> SpriteAt(const std::string& address);
  static bool ContainsAddressableId(const std::string& itemId);
  static Task<Asset<Template>> LoadObjectHandleAsync(std::string key);
  static Task<> LoadObjectHandle(std::string key, std::function<void(Asset<Template>)> callback);
  static Task<Ref<SceneObject>> LoadSceneObjectAsync(std::string key);
  static Task<> LoadSceneObject(std::string key, std::function<void(Ref<SceneObject>)> callback,
                                Ref<SceneObject> parent = nullptr);
  /// Makes one object of each key, one after another.
  static Task<SceneObjects> PreloadKeys(std::vector<std::string> keys);

 private:
  Asset<Sprite> TakeSprite(const std::string& itemId);
  Asset<Sprite> RequireSprite(const std::string& itemId);
  Asset<Material> TakeMaterial(const std::string& itemId);
  template <class T>
  Asset<T> Hold(Asset<T> asset);

  std::set<std::shared_ptr<const void>> _contentHandles;
};
