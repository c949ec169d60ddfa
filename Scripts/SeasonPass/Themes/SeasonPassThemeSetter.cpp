#include "Scripts/SeasonPass/Themes/SeasonPassThemeSetter.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

REGISTER(SeasonPassThemeSetter)

void SeasonPassThemeSetter::OnActivated() {
  Events::AddListenerWhileActive(this, &SeasonPassThemeSetter::OnThemeUpdated);
}

void SeasonPassThemeSetter::UpdateTheme() {
  std::string theme = SeasonArt::Theme();
  if (theme.empty() || !IsFeatureOn(FeatureGates::FeatureType::BAKING_PASS_EVENT)) return;
  if (!_showsOutfit || !SeasonPass()->IsChasePrizeAlreadyOwned()) UpdateTheme(theme);
}

std::string SeasonPassThemeSetter::KeyOf(const std::string& item, const std::string& theme) const {
  return _prefix + "_" + item + "_" + theme;
}

void SeasonPassThemeSetter::UpdateTheme(const std::string& theme) {
  std::string shown = SeasonArt::OrPackaged(theme);
  for (const auto& [item, image] : _themedItemDictionary)
    SeasonArt::Show(KeyOf(item, shown), image);
  for (const auto& [item, images] : _themedImageListDictionary)
    SeasonArt::Show(KeyOf(item, shown), images);
  for (const auto& [item, texts] : _themedFontMaterialDictionary)
    UpdateFontMaterials(KeyOf(item, shown), texts);
  Events::Raise(SeasonPassThemeUpdateCompletedEvent());
}

void SeasonPassThemeSetter::UpdateFontMaterials(const std::string& materialId,
                                                const std::vector<Ref<Text>>& texts) {
  if (Ref<ContentManager> content = ContentManager::Instance())
    content->TryGetMaterial(texts, materialId);
}
