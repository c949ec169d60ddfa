#include "Scripts/Teams/Popup/GuildThemeManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Popup/GuildPanel.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildThemeManager)

namespace {

constexpr const char* FallbackTheme = "Pie";
constexpr const char* Panorama = "Icn_Theme_Pano_";
constexpr const char* Icon = "Icn_Theme_Header_P_R_";
constexpr const char* HeaderText = "Icn_Theme_Header_Text_";

}  // namespace

std::string GuildThemeManager::GetEventTheme() {
  constexpr auto Cached = PlayerKeyValue::Key::TeamEventCachedTheme;
  const auto& event = TeamManager::Instance().TeamEventData();
  if (!event || event->Theme.empty()) return PlayerKeyValue::GetStringValue(Cached);
  PlayerKeyValue::SetStringValue(Cached, event->Theme);
  PlayerKeyValue::Save();
  return event->Theme;
}

void GuildThemeManager::InitializeTheme() {
  std::string theme = GetEventTheme();
  bool isPackaged = theme.empty() || theme == FallbackTheme;
  _themeLoaded = isPackaged || ContentManager::Instance()->IsAssetBundleLoaded(theme);
  _theme = isPackaged || !_themeLoaded ? FallbackTheme : theme;
}

void GuildThemeManager::LoadTheme() {
  ContentManager::Instance()->LoadTeamThemeElements(GetEventTheme(), Bind([this] { SetTheme(); }));
}

void GuildThemeManager::SetTheme() {
  InitializeTheme();
  for (const ThemedImage& themed : _images) Dress(themed);
  ContentManager::Instance()->TryGetMaterial(_headerTexts, HeaderText + _theme);
}

void GuildThemeManager::Dress(const ThemedImage& themed) const {
  ContentManager::Instance()->GetSprite(themed.Image, themed.Prefix + _theme, [themed] {
    if (themed.NativeSize) themed.Image->SetNativeSize();
  });
}

void GuildThemeManager::GetPano(const Ref<Image>& image) {
  InitializeTheme();
  Dress({.Image = image, .Prefix = Panorama});
}

void GuildThemeManager::GetThemeIcon(const Ref<Image>& image) {
  InitializeTheme();
  Dress({.Image = image, .Prefix = Icon, .NativeSize = true});
}

void GuildThemeManager::SetOrdersPanelTheme(const Ref<GuildPanel>& ordersPanel) {
  InitializeTheme();
  ordersPanel->SetPanorama(Panorama + _theme);
}
