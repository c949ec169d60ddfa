#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Scene/Component.h"

class Image;
class Text;
struct SeasonPassThemeUpdatedEvent;

/// Shows an element's pictures and texts in the theme of the season that is shown. A key stands for
/// the content id PREFIX_KEY_THEME. What a theme lacks stays as it is.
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
  bool _showsOutfit = false;  // the season's; if the player owns it, no theme is shown
  std::map<std::string, Ref<Image>> _themedItemDictionary;
  std::map<std::string, std::vector<Ref<Image>>> _themedImageListDictionary;
  std::map<std::string, std::vector<Ref<Text>>> _themedFontMaterialDictionary;
};
