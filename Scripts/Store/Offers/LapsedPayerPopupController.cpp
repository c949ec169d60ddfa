#include "Scripts/Store/Offers/LapsedPayerPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Store/OfferAnalytics.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Shop/BundleContents.h"
#include "Scripts/Store/Shop/PriceStrikethrough.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(LapsedPayerPopupController)

void LapsedPayerPopupController::Init(const Bundle& bundle) {
  if (!InitWithBundle(bundle)) return;
  const StoreItem* item = EconomyManager::Instance().GetBundleInfo(bundle.PriceBundleIds.at(0));
  _productId = item ? item->GetProductId() : "";
  const StoreProduct* product = InAppPurchaseManager::Instance().GetStoreProduct(_productId);
  if (!product) return ClosePopup();
  _priceStrikethrough->Init(product, bundle.Discount);
  _saleText->SetText(Localize("Msg_Sale_Off", bundle.Discount));
  BundleContents contents(item->Reward);
  contents.ShowCoins(_currencyText, _currencyIcon);
  _itemsAddon->Init(contents.items, false, false);
  StartTimer();
  PopupController::Init();
}

void LapsedPayerPopupController::OnPurchase() {
  Sell(*this, _productId, GameManager::IsGameOffline() ? "lapsed_payer" : "lapsed_payer_ui");
}

/// Called even if the offer has ended and the popup is gone.
void LapsedPayerPopupController::OnPurchaseSuccess() {
  AnalyticsManager::RecordAutomaticSalePurchased(
      LapsedPayerSaleManager::TimeRemaining(OfferedBundle()).milliseconds / 1000,
      ThePlayer().HighestCompletedLevelId(), OfferedBundle().PriceBundleIds[0]);
  LapsedPayerSaleManager::NotePlainPurchase();
  ProductSeller::OnPurchaseSuccess();
  if (Ref(this)) ClosePopup();
}

void LapsedPayerPopupController::OnCloseButton() {
  if (LapsedPayerSaleManager::IsLastChanceEnabled(OfferedBundle())) {
    PlayerKeyValue::SetStringValue(PlayerKeyValue::Key::LapsedPayerLastChanceDeclined,
                                   OfferedBundle().PriceBundleIds[0]);
    PlayerKeyValue::Save();
  }
  OnCancel();
}
