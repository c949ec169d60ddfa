#include "Scripts/Teams/Popup/GuildThemeManager.h"

#include "Engine/Data/Register.h"

REGISTER(GuildThemeManager)

std::string GuildThemeManager::GetEventTheme() { return ""; }
void GuildThemeManager::LoadTheme() {}
void GuildThemeManager::SetTheme() {}
void GuildThemeManager::GetPano(const Ref<Image>&) {}
void GuildThemeManager::GetThemeIcon(const Ref<Image>&) {}
void GuildThemeManager::SetOrdersPanelTheme(const Ref<GuildPanel>&) {}
