#include "Scripts/Store/Shop/BoosterPurchasePopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/Store/Shop/StorePopupController.h"

REGISTER(BoosterPurchasePopupController)

void BoosterPurchasePopupController::Init(BoosterType boosterToPurchase,
                                          std::function<void()> purchaseSuccessCallback) {
  if (GameManager::IsGameOffline()) return LeaveForOnlineRequired();
  _boosterToPurchase = boosterToPurchase;
  _successCallback = std::move(purchaseSuccessCallback);
  Refresh();
  PopupController::Init();
}

std::string BoosterPurchasePopupController::PackId() const {
  return GameStoreUtils::GetBundleIdForBoosterPack(_boosterToPurchase);
}

void BoosterPurchasePopupController::Refresh() {
  _canAffordPurchase = EconomyManager::Instance().CanAffordBundle(PackId());
  std::string itemId = GameStoreUtils::GetItemIdForBoosterType(_boosterToPurchase);
  _boosterIcon->SetSprite(ContentSprite(itemId));
  _boosterNameText->SetTerm("BOOSTER_NAME_" + itemId);
  _currencyBalanceText->SetText(ToText(ThePlayer().HardCurrencyBalance()));
  const StoreItem* pack = EconomyManager::Instance().GetBundleInfo(PackId());
  if (!pack) return;
  _boosterCostText->SetText(ToText(pack->GetBundleCurrencyCost(Constants::HardCurrencyId, true)));
  _boosterAmountText->SetText(_boosterAmountPrefix +
                              ToText(pack->GetBundleRewardAmount(itemId, true)));
}

void BoosterPurchasePopupController::OnConfirmBoosterPurchase() {
  if (GameManager::IsGameOffline()) return LeaveForOnlineRequired();
  if (_canAffordPurchase) return RequestBuyBoosterPack();
  SetInteractablesEnabled(false);
  StorePopupController::Open("lowfunds_booster", this);
}

void BoosterPurchasePopupController::RequestBuyBoosterPack() {
  SetInteractablesEnabled(false);
  ThePlayer().RequestBuyBoosterPack(_boosterToPurchase,
                                    Bind([this] { ClosePopup(_successCallback); }),
                                    Bind([this] { SetInteractablesEnabled(true); }));
}

void BoosterPurchasePopupController::StorePopupPurchaseCanceled() {
  Refresh();
  SetInteractablesEnabled(true);
}

void BoosterPurchasePopupController::StorePopupPurchaseSucceeded() {
  Refresh();
  if (_canAffordPurchase) return RequestBuyBoosterPack();
  SetInteractablesEnabled(true);
  Events::Raise(PlayerInventoryUpdatedEvent());
}

void BoosterPurchasePopupController::LeaveForOnlineRequired() {
  GameManager::Instance()->OpenOnlineRequiredPopup();
  OnCancel();
}
