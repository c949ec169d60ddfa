#include "Scripts/Content/ContentManager.h"

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"

namespace {

constexpr const char* TeamThemesBundle = "team_content";
constexpr const char* PackagedTeamTheme = "Pie";
constexpr const char* PackagedSeasonPassTheme = "default";
constexpr const char* ProfilePicturesBundle = "profile_content";

const ContentRule spriteAliases("SpriteAliases", [](ContentCheck& check) {
  if (auto aliases = Assets::Get<Value>("SpriteAliases")) check.Expect("sprite", *aliases);
});

std::set<std::string> NamesOfPictures() {
  std::set<std::string> names;
  for (const auto& [key, atlas] : ContentCheck::Files("Atlases")) {
    for (const auto& [name, sprite] : atlas["sprites"].Entries()) names.insert(name);
  }
  for (const auto& [key, file] : ContentCheck::Files("Data")) {
    for (const Value& item : file["ContentItems"].Items()) names.insert(item["ItemID"].ToText());
    if (key != "SpriteAliases") continue;
    for (const auto& [alias, sprite] : file.Entries()) names.insert(alias);
  }
  return names;
}
const ContentNames pictures("picture", NamesOfPictures);
const ContentNames itemsWithPictures("item", NamesOfPictures);

/// A theme is a collection, whose name ends in that of the theme.
std::set<std::string> ThemesOf(std::string_view collection, const char* packaged) {
  std::set<std::string> themes{packaged};
  for (const std::string& key : ContentFiles::Keys("Data")) {
    if (key.starts_with(collection)) themes.insert(key.substr(collection.size()));
  }
  return themes;
}
const ContentNames seasons("season", [] { return ThemesOf("SeasonPass_Theme_", "Default"); });
const ContentNames teamThemes("theme of the teams", [] {
  return ThemesOf("TeamThemeRemoteElements_", PackagedTeamTheme);
});

std::string SeasonPassBundleOf(const std::string& theme) {
  return StringExtensions::ToLower(Constants::SeasonPassBundlePrefix + theme);
}

/// Whether both the picture and a target for it exist.
template <class Target>
bool ShowOrSwitchOff(const Ref<Target>& target, const Asset<Sprite>& sprite) {
  if (!target) return false;
  target->SetEnabled(static_cast<bool>(sprite));
  if (sprite) target->SetSprite(sprite);
  return static_cast<bool>(sprite);
}

}  // namespace

Ref<ContentManager> ContentManager::Instance() {
  return GameManager::Exists() ? &GameManager::Instance()->ContentManager() : nullptr;
}

// Hosted collections.

void ContentManager::LoadTeamThemeElements(const std::string& theme, const Callback& callback) {
  if (!theme.empty() && theme != PackagedTeamTheme && !IsAssetBundleLoaded(theme)) {
    AsyncLoadFromAssetBundle(TeamThemesBundle, Format("TeamThemeRemoteElements_{0}.asset", theme),
                             callback, theme);
  } else if (callback) {
    callback();
  }
}

void ContentManager::LoadSeasonPassTheme(const std::string& theme, const Callback& callback) {
  if (StringExtensions::ToLower(theme) != PackagedSeasonPassTheme) {
    AsyncLoadFromAssetBundle(SeasonPassBundleOf(theme), Format("SeasonPass_Theme_{0}.asset", theme),
                             callback);
  } else if (callback) {
    callback();
  }
}

bool ContentManager::IsSeasonPassThemeLoaded(const std::string& theme) const {
  return IsAssetBundleLoaded(SeasonPassBundleOf(theme));
}

void ContentManager::LoadProfilePictures(const Callback& callback) {
  if (!IsAssetBundleLoaded(ProfilePicturesBundle)) {
    AsyncLoadFromAssetBundle(ProfilePicturesBundle, "DownloadableUserProfileElements.asset",
                             callback);
  } else if (callback) {
    callback();
  }
}

// Pictures.

template <class T>
Asset<T> ContentManager::Hold(Asset<T> asset) {
  if (asset.Get()) _contentHandles.insert(asset.Get());
  return asset;
}

Asset<Sprite> ContentManager::SpriteAt(const std::string& address) {
  if (Assets::Has<Sprite>(address)) return Asset<Sprite>(address);
  auto aliases = Assets::Get<Value>("SpriteAliases");
  return aliases ? Asset<Sprite>((*aliases)[address].ToText()) : Asset<Sprite>();
}

Asset<Sprite> ContentManager::FindSprite(const std::string& itemId) const {
  const ItemEntry* item = FindItem(itemId);
  return item ? item->ItemSprite : SpriteAt(itemId);
}

Asset<Sprite> ContentManager::TakeSprite(const std::string& itemId) {
  Asset<Sprite> sprite = FindSprite(itemId);
  return ContainsItemId(itemId) ? sprite : Hold(sprite);
}

Asset<Sprite> ContentManager::RequireSprite(const std::string& itemId) {
  Asset<Sprite> sprite = TakeSprite(itemId);
  if (!sprite) ContentFiles::Report("Content", "there is no sprite/" + itemId);
  return sprite;
}

Task<Asset<Sprite>> ContentManager::GetSpriteAsync(std::string itemId) {
  co_return RequireSprite(itemId);
}

Task<Asset<Sprite>> ContentManager::GetSpriteAsync(Asset<Sprite> reference) {
  co_return Hold(reference);
}

Task<Asset<Sprite>> ContentManager::TryGetSpriteAsync(std::string itemId) {
  co_return TakeSprite(itemId);
}

void ContentManager::GetSprite(const OnSprite& callback, const std::string& itemId) {
  callback(RequireSprite(itemId));
}

void ContentManager::GetSprite(const OnSprite& callback, const Asset<Sprite>& reference) {
  callback(Hold(reference));
}

void ContentManager::TryGetSprite(const OnSprite& callback, const std::string& itemId) {
  callback(TakeSprite(itemId));
}

void ContentManager::GetSprite(const Ref<SpriteRenderer>& renderer, const std::string& itemId,
                               const Callback& onComplete) {
  ShowOrSwitchOff(renderer, RequireSprite(itemId));
  if (onComplete) onComplete();
}

void ContentManager::GetSprite(const Ref<Image>& image, const std::string& itemId,
                               const Callback& onComplete) {
  if (ShowOrSwitchOff(image, RequireSprite(itemId)) && onComplete) onComplete();
}

// Materials and models.

Asset<Material> ContentManager::TakeMaterial(const std::string& itemId) {
  if (const ItemEntry* item = FindItem(itemId)) return item->Material;
  return Assets::Has<Material>(itemId) ? Hold(Asset<Material>(itemId)) : Asset<Material>();
}

Task<Asset<Material>> ContentManager::TryGetMaterialAsync(std::string itemId) {
  co_return TakeMaterial(itemId);
}

void ContentManager::TryGetMaterial(const std::function<void(Asset<Material>)>& callback,
                                    const std::string& itemId) {
  callback(TakeMaterial(itemId));
}

void ContentManager::TryGetMaterial(const std::vector<Ref<Text>>& texts,
                                    const std::string& itemId) {
  Asset<Material> material = TakeMaterial(itemId);
  if (!material) return;
  for (const Ref<Text>& text : texts) {
    if (text) text->SetMaterial(material.Get());
  }
}

Asset<Material> ContentManager::GetMaterial(const std::string& itemId) const {
  return MemberOf(itemId, &ItemEntry::Material);
}

Asset<Template> ContentManager::GetAsset(const std::string& itemId) const {
  return MemberOf(itemId, &ItemEntry::Model);
}

// Objects by address.

bool ContentManager::ContainsAddressableId(const std::string& itemId) {
  return SpriteAt(itemId) || Assets::Has<Material>(itemId) || Assets::Has<Template>(itemId);
}

Task<Asset<Template>> ContentManager::LoadObjectHandleAsync(std::string key) {
  co_return co_await Assets::Load<Template>(key);
}

Task<> ContentManager::LoadObjectHandle(std::string key,
                                        std::function<void(Asset<Template>)> callback) {
  Asset<Template> handle = co_await LoadObjectHandleAsync(key);
  if (callback) callback(handle);
}

Task<Ref<SceneObject>> ContentManager::LoadSceneObjectAsync(std::string key) {
  Asset<Template> source = co_await LoadObjectHandleAsync(key);
  co_return source ? Templates::Make(source) : nullptr;
}

Task<> ContentManager::LoadSceneObject(std::string key,
                                       std::function<void(Ref<SceneObject>)> callback,
                                       Ref<SceneObject> parent) {
  Ref<SceneObject> object = co_await LoadSceneObjectAsync(key);
  if (object && parent) {
    object->SetParent(parent, false);
    object->SetLocalScale({1, 1, 1});
    object->SetLocalPosition({});
  }
  if (callback) callback(object);
}

Task<ContentManager::SceneObjects> ContentManager::PreloadKeys(std::vector<std::string> keys) {
  SceneObjects objects;
  for (const std::string& key : keys) {
    if (objects.contains(key)) continue;
    Ref<SceneObject> object = co_await LoadSceneObjectAsync(key);
    objects[key] = object;
  }
  co_return objects;
}
