#include "Scripts/SeasonPass/SeasonArt.h"

#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"

static constexpr const char* PackagedTheme = "Default";

std::string SeasonArt::Theme() {
  auto seasonPass = PlayerEventManager::Get<SeasonPassEventManager>();
  return seasonPass ? seasonPass->Theme() : "";
}

std::string SeasonArt::OrPackaged(const std::string& theme) {
  Ref<ContentManager> content = ContentManager::Instance();
  return content && content->IsSeasonPassThemeLoaded(theme) ? theme : PackagedTheme;
}

std::string SeasonArt::IdOf(const std::string& prefix) { return prefix + OrPackaged(Theme()); }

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

void SeasonArt::ShowMaterial(const std::string& materialId, const Ref<Graphic>& element) {
  Ref<ContentManager> content = ContentManager::Instance();
  if (!content || !element) return;
  content->TryGetMaterial(
      [element](Asset<Material> material) {
        if (element && material) element->SetMaterial(material.Get());
      },
      materialId);
}
