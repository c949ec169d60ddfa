#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Scene/Component.h"

class Image;
class Text;
struct SeasonPassThemeUpdatedEvent;

/// Dresses the pictures and letters of an element in the theme of the season that is shown. A key
/// leads to the content id PREFIX_KEY_THEME; what a theme lacks stays as it is.
class SeasonPassThemeSetter : public Component {
  FIELDS(Component, _prefix, _showsOutfit, _themedItemDictionary, _themedImageListDictionary,
         _themedFontMaterialDictionary)

 public:
  void UpdateTheme();
  void UpdateTheme(const std::string& theme);
  static void UpdateFontMaterials(const std::string& materialId,
                                  const std::vector<Ref<Text>>& texts);

 protected:
  void OnActivated() override;
  void OnStarted() override { UpdateTheme(); }

 private:
  std::string KeyOf(const std::string& item, const std::string& theme) const;
  void OnThemeUpdated(const SeasonPassThemeUpdatedEvent&) { UpdateTheme(); }

  std::string _prefix;
  bool _showsOutfit = false;  // of the season, unless the player has it and cannot win it
  std::map<std::string, Ref<Image>> _themedItemDictionary;
  std::map<std::string, std::vector<Ref<Image>>> _themedImageListDictionary;
  std::map<std::string, std::vector<Ref<Text>>> _themedFontMaterialDictionary;
};
