#pragma once

#include <string>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Singletons.h"

class GuildPanel;

/// Dresses the team popup, its orders and the chat's banners as the team event is dressed. It
/// stands on the team popup. Where an event's own art is not there, "Pie" serves, which always is.
class GuildThemeManager : public SceneSingleton<GuildThemeManager> {
  FIELDS(SceneSingleton<GuildThemeManager>)

 public:
  /// That of the running team event, or of the last one; empty when there was none.
  static std::string GetEventTheme();

  /// Fetches the event's art, then dresses the popup.
  void LoadTheme();
  void SetTheme();
  /// False when the event's own art was wanted and is not there.
  bool ThemeLoaded() const { return _themeLoaded; }
  void GetPano(const Ref<Image>& image);
  void GetThemeIcon(const Ref<Image>& image);
  void SetOrdersPanelTheme(const Ref<GuildPanel>& ordersPanel);

 private:
  void InitializeTheme();

  std::string _theme = "Pie";
  bool _themeLoaded = true;
};
