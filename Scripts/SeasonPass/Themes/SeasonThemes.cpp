// The season's theme: its name, its words, and its pictures, which come from the hosting site.

#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/SeasonPass/SeasonPassCommands.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

namespace {

constexpr const char* PackagedTheme = "default";

/// None if there is no season to show.
Ref<SeasonPassEventManager> ShownSeasons() {
  auto manager = SeasonPass();
  return manager && manager->CurrentOrPreviousEvent() ? manager : nullptr;
}

std::string ChestPart(const std::string& prefix) {
  return ShownSeasons() ? SeasonArt::IdOf(prefix) : "";
}

}  // namespace

std::string SeasonPassEventManager::Theme() const {
  Config season = CurrentOrPreviousEvent();
  return season ? season->ThemeName() : "";
}

std::string SeasonPassEventManager::GetThemeByCurrentDate() {
  std::string current = PackagedTheme;
  for (const auto& [theme, start] : ExperimentManager::Instance().SeasonPassStartDates()) {
    if (start >= PlayerClockManager::CurrentEpoch()) break;
    current = theme;
  }
  return current;
}

void SeasonPassEventManager::DownloadSeasonPassBundle(const std::string& theme) {
  if (theme.empty() || theme == PackagedTheme || GameManager::IsGameOffline()) return;
  std::string bundle = StringExtensions::ToLower(Constants::SeasonPassBundlePrefix + theme);
  if (!AssetBundleCache::IsAssetBundleCached(bundle, false))
    AssetBundleCache::AsyncDownloadAndCacheAssetBundle(bundle, {}, {});
}

void SeasonPassEventManager::Refresh() {
  if (CurrentDoubleBadgeEvent())
    SeasonPassCommands::Queue(SeasonPassCommands::OpenDoubleBadgeSeasonPassPopupCommand(),
                              CommandQueue::ExclusivityType::None);
  if (!GameManager::Instance()->IsStartUpCompleted()) return;
  std::string dated = GetThemeByCurrentDate();
  if (CurrentEvent()) {
    LoadTheme();
    if (Theme() == dated) return;
  }
  DownloadSeasonPassBundle(dated);
}

void SeasonPassEventManager::LoadTheme() const {
  ContentManager& content = *ContentManager::Instance();
  if (!content.IsSeasonPassThemeLoaded(Theme()))
    content.LoadSeasonPassTheme(Theme(), [] { Events::Raise(SeasonPassThemeUpdatedEvent()); });
}

// Texts and pictures.

std::string SeasonPassThemeManager::GetSeasonName() {
  auto seasons = ShownSeasons();
  return seasons ? LanguageManager::GetLocalizedText("Battle_Pass_Season_Name_" + seasons->Theme())
                 : "";
}

std::string SeasonPassThemeManager::GetGrandPrizeTopOpenKey() {
  return ChestPart("SeasonPass_GP_Chest_Top_Open_");
}
std::string SeasonPassThemeManager::GetGrandPrizeTopClosedKey() {
  return ChestPart("SeasonPass_GP_Chest_Top_Closed_");
}
std::string SeasonPassThemeManager::GetGrandPrizeBottomKey() {
  return ChestPart("SeasonPass_GP_Chest_Btm_");
}

std::string SeasonPassThemeManager::GetChasePrizeKey() {
  auto seasons = ShownSeasons();
  if (!seasons) return "";
  if (!seasons->LastPurchasedChasePrize.empty()) return seasons->LastPurchasedChasePrize;
  auto next = seasons->GetNextChasePrizeLevel();
  return next ? SeasonPassEventManager::GetLevelBundleKey(*next) : "";
}

std::string SeasonPassThemeManager::GetChasePrizeName() {
  std::string key = GetChasePrizeKey();
  return key.empty() ? "" : LanguageManager::GetLocalizedText(key);
}

std::string SeasonPassThemeManager::GetChasePrizeName(
    const SeasonPassEventConfig::LevelData& level) {
  if (!ShownSeasons()) return "";
  return LanguageManager::GetLocalizedText(SeasonPassEventManager::GetLevelBundleKey(level));
}
