#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Scene/Component.h"

class Image;
class Text;
struct SeasonPassThemeUpdatedEvent;

/// Dresses the pictures and texts of an element in the theme of the season that is shown. A key
/// leads to the content id PREFIX_KEY_THEME; what a theme lacks stays as it is.
class SeasonPassThemeSetter : public Component {
  FIELDS(Component, _prefix, _themedItemDictionary, _themedImageListDictionary,
         _themedFontMaterialDictionary)

 public:
  void UpdateTheme();
  void UpdateTheme(const std::string& theme);

 protected:
  void OnActivated() override;
  void OnStarted() override { UpdateTheme(); }

 private:
  using Images = std::vector<Ref<Image>>;
  using Texts = std::vector<Ref<Text>>;

  std::string KeyOf(const std::string& item, const std::string& theme) const;
  void OnThemeUpdated(const SeasonPassThemeUpdatedEvent&) { UpdateTheme(); }
  static void UpdateFontMaterials(const std::string& materialId, const Texts& texts);

  std::string _prefix;
  std::map<std::string, Ref<Image>> _themedItemDictionary;
  std::map<std::string, Images> _themedImageListDictionary;
  std::map<std::string, Texts> _themedFontMaterialDictionary;
};
