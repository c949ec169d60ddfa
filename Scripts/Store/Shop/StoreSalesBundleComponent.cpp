#include "Scripts/Store/Shop/StoreSalesBundleComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Analytics/Store/SpendingAnalytics.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/Store/Shop/OfferCountdown.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Items/BundleItemComponent.h"

REGISTER(StoreSalesBundleComponent)
REGISTER(StoreSalesBundleComponent_Christmas)
REGISTER(StoreSalesBundleComponent_NewYear)
REGISTER(StoreSalesBundleComponent_Guild)

namespace {

std::optional<BackendHolidaySalesConfig> FindSale(const std::string& saleId) {
  return EconomyManager::Instance().SalesManager().GetActiveSaleConfig(saleId);
}

/// Returns to the store, which has the rest of the sale.
void OpenStoreAgain(const std::string& saleId) {
  auto sale = FindSale(saleId);
  if (sale && !sale->IsSalesCompletedByPlayer() && UIManager::Exists() &&
      UIManager::Instance()->IsHUDClear())
    StorePopupController::Open("", nullptr);
}

void MarkAsPurchased(const std::string& saleId, const StoreItem& bundle) {
  EconomyManager::Instance().SalesManager().MarkSaleBundlePurchased(saleId, bundle.Id);
  AnalyticsManager::RecordIapEventSale(bundle.Id, saleId);
  if (GameSceneManager::Instance()->CurrentSceneType() != SceneType::MapScene) return;
  ShowReward(bundle.Reward, {.occasion = {.type = RewardType::PurchaseComplete},
                             .callback = [saleId] { OpenStoreAgain(saleId); }});
}

}  // namespace

void StoreSalesBundleComponent::Init(const StoreItem& storeItem, const std::string& context,
                                     StorePopupEventHandler* eventHandler,
                                     const BackendHolidaySalesConfig& sale, int salesIdx) {
  auto place = static_cast<std::size_t>(salesIdx);
  std::string titleKey = StringExtensions::ToLower(sale.Type + "_" + storeItem.Id);
  StoreBundleComponent::Init(
      storeItem, context, eventHandler,
      {.Id = sale.Id,
       .TitleKey = titleKey,
       .ImageId = StringExtensions::ToUpper(sale.Type) + "_" + storeItem.Id,
       .Discount = place < _salesPercentageDisplay.size() ? _salesPercentageDisplay[place] : 0,
       .TimeLeft = [sale] { return PlayerClockManager::TimeLeftUntil(sale.RunsUntil()); },
       .IsOn = [sale] { return sale.IsRunning(); },
       .OnPurchased = [id = sale.Id, storeItem] { MarkAsPurchased(id, storeItem); }});
}
