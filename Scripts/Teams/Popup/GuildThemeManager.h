#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Singletons.h"

class GuildPanel;

/// Gives the team popup, its orders and the chat's banners the team event's theme. A component of
/// the popup. If an event's art is missing, it uses "Pie", which is always there.
class GuildThemeManager : public SceneSingleton<GuildThemeManager> {
 public:
  /// A picture of the popup. Its sprite's id is `Prefix` and the theme.
  struct ThemedImage {
    Ref<::Image> Image;
    std::string Prefix;
    bool NativeSize = false;
    RECORD(Image, Prefix, NativeSize)
  };
  FIELDS(SceneSingleton<GuildThemeManager>, _images, _headerTexts)

 public:
  /// The theme of the running team event or the last one; empty if there was none.
  static std::string GetEventTheme();

  /// Loads the event's art, then calls `SetTheme`.
  void LoadTheme();
  void SetTheme();
  /// False if the event's own art is missing.
  bool ThemeLoaded() const { return _themeLoaded; }
  void GetPano(const Ref<Image>& image);
  void GetThemeIcon(const Ref<Image>& image);
  void SetOrdersPanelTheme(const Ref<GuildPanel>& ordersPanel);

 private:
  void InitializeTheme();
  void Dress(const ThemedImage& themed) const;

  std::vector<ThemedImage> _images;
  std::vector<Ref<Text>> _headerTexts;
  std::string _theme = "Pie";
  bool _themeLoaded = true;
};
