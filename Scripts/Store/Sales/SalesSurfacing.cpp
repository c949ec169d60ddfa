// How the map shows sales to the player.

#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"
#include "Scripts/Store/Sales/Popups/IAPSaleNotice.h"
#include "Scripts/Store/Sales/Popups/SaleTheme.h"
#include "Scripts/Store/Sales/SalesCommands.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

bool HasReachedLevelOf(const BackendHolidaySalesConfig& sale) {
  return sale.MinimumSurfacingLevel < 1 ||
         ThePlayer().HighestCompletedLevelId() >= sale.MinimumSurfacingLevel;
}

/// None, with a warning, if there is no such theme.
std::optional<SaleTheme> ThemeOf(const BackendHolidaySalesConfig& sale) {
  std::optional<SaleTheme> theme = SaleTheme::Find(sale.Type);
  if (!theme)
    DebugLog::LogWarning("Unsupported sales type " + StringExtensions::ToLower(sale.Type));
  return theme;
}

const Class* FindAsset(const std::string& key, const char* kind, const std::string& saleId) {
  const Class* type = SaleTheme::ClassOf(key);
  if (!type) DebugLog::LogError(Format("{0} asset {1} not found for {2}", kind, key, saleId));
  return type;
}

}  // namespace

// Popups.

void SalesManager::TryShowSalesIntro(const std::string& saleId) {
  const Config* sale = Find(saleId);
  if (!sale || !sale->Progress())
    return DebugLog::LogError("[SalesManager] Empty player data for sales " + saleId);
  if (IsIntroDue(*sale)) AddProperIapSalePopupCommand(saleId);
}

bool SalesManager::IsIntroDue(const Config& sale) {
  const SalesProgressData* progress = sale.Progress();
  if (!progress || sale.IsSalesCompletedByPlayer() || IsSaleAutoSurfacingLocked(sale)) return false;

  bool isOutOfLives = !sale.NoLivesSurfacingDisabled && !ThePlayer().HasLives();
  if (isOutOfLives && (ThePlayer().GetItemBalance(Constants::FreeRefillItemID) > 0 ||
                       !PlayerPersistenceManager::IsFirstTimeOutOfLivesFtueTriggered()))
    return false;  // the player gets other help
  bool isLastDay = PlayerClockManager::TimeLeftUntil(sale.EndTime) < TimeSpan::Hours(24);
  return isOutOfLives || (isLastDay && !progress->IntroPlayed24Remaining) ||
         !progress->IntroPlayed || sale.IsLastChanceEnabled();
}

bool SalesManager::IsSaleAutoSurfacingLocked(const Config& config) {
  return !HasReachedLevelOf(config) ||
         (!config.MinimumSurfacingQuest.empty() && !IsQuestCompleted(config.MinimumSurfacingQuest));
}

void SalesManager::AddProperIapSalePopupCommand(const std::string& saleId) {
  const Config* sale = Find(saleId);
  std::optional<SaleTheme> theme = sale ? ThemeOf(*sale) : std::nullopt;
  const Class* popup = theme ? FindAsset(theme->popup, "Sale popup", saleId) : nullptr;
  if (!popup) return;
  CommandQueue::Instance().AddCommand(Make<OpenIAPSalesPopupCommand>(saleId, theme->popup, *popup),
                                      false, CommandQueue::ExclusivityType::KeepNewOnly);
}

Task<Ref<PopupController>> SalesManager::InitializeProperPopupController(std::string saleId,
                                                                         PopupOptions options) {
  const Config* sale = Find(saleId);
  std::optional<SaleTheme> theme = sale ? ThemeOf(*sale) : std::nullopt;
  const Class* type = theme ? FindAsset(theme->popup, "Sale popup", saleId) : nullptr;
  if (!type) co_return nullptr;
  options.templateKey = theme->popup;
  Ref<PopupController> popup = co_await UIManager::Instance()->OpenPopupAsync(type, options);
  if (auto* ofSale = dynamic_cast<BaseIAPSalePopupController*>(popup.OrNull()))
    ofSale->SaleId = saleId;
  co_return popup;
}

Task<Ref<PopupController>> SalesManager::InitializeProperSaleUnlockedPopupController(
    std::string saleId) {
  const Config* sale = Find(saleId);
  std::optional<SaleTheme> theme = sale ? ThemeOf(*sale) : std::nullopt;
  if (!theme) co_return nullptr;
  if (theme->unlocked.empty()) {
    DebugLog::LogWarning("Unsupported sales type " + StringExtensions::ToLower(sale->Type));
    co_return nullptr;
  }
  const Class* type = FindAsset(theme->unlocked, "Sale popup", saleId);
  if (!type) co_return nullptr;
  co_return co_await UIManager::Instance()->OpenPopupAsync(type, {.templateKey = theme->unlocked});
}

// Notices.

void SalesManager::InitializeProperSalesNotice(const Ref<SceneObject>& parent,
                                               const std::string& saleId,
                                               Completion<Ref<IAPSaleNotice>> callback) {
  const Config* sale = Find(saleId);
  if (!sale || (sale->RemoveNoticeOnComplete && sale->IsSalesCompletedByPlayer()) ||
      sale->IsLastChanceEnabled() || !HasReachedLevelOf(*sale))
    return callback(nullptr);
  std::optional<SaleTheme> theme = ThemeOf(*sale);
  if (!theme || !FindAsset(theme->notice, "Sale notice", saleId)) return callback(nullptr);
  UIManager::Instance()->AddComponent<IAPSaleNotice>(parent,
                                                     [saleId, callback](Ref<IAPSaleNotice> notice) {
                                                       if (notice) notice->SaleId = saleId;
                                                       callback(notice);
                                                     },
                                                     {.templateKey = theme->notice});
}
