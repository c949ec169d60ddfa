#include "Scripts/SeasonPass/Themes/SeasonArt.h"

#include "Engine/Interface/Canvas.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"

std::string SeasonArt::Theme() {
  auto seasonPass = SeasonPass();
  return seasonPass ? seasonPass->Theme() : "";
}

std::string SeasonArt::OrPackaged(const std::string& theme) {
  Ref<ContentManager> content = ContentManager::Instance();
  return content && content->IsSeasonPassThemeLoaded(theme) ? theme : "Default";
}

std::string SeasonArt::IdOf(const std::string& prefix) { return prefix + OrPackaged(Theme()); }

std::string SeasonArt::OutfitOf(const SeasonPassEventConfig::LevelData& prize) {
  std::string own = SeasonPassEventManager::GetLevelBundleKey(prize) + "_OUTFIT";
  Ref<ContentManager> content = ContentManager::Instance();
  return content && content->ContainsItemId(own) ? own : IdOf("SeasonPass_ChasePrize_Outfit_");
}

void SeasonArt::Show(const std::string& contentId, const Ref<Image>& image) {
  Show(contentId, std::vector{image});
}

void SeasonArt::Show(const std::string& contentId, const std::vector<Ref<Image>>& images) {
  Asset<Sprite> picture = ContentSprite(contentId);
  if (!picture) return;
  for (const Ref<Image>& image : images) {
    if (image) image->SetSprite(picture);
  }
}
