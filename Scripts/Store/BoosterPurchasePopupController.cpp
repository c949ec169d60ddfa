#include "Scripts/Store/BoosterPurchasePopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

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
  std::string itemId = GameStoreUtils::GetItemIdForBoosterType(_boosterToPurchase);
  _boosterIcon->SetSprite(ContentSprite(itemId));
  _boosterNameText->SetTerm("BOOSTER_NAME_" + itemId);
  _currencyBalanceText->SetText(
      ToText(PlayerPersistenceManager::Instance()->HardCurrencyBalance()));
  const StoreItem* pack = EconomyManager::Instance().GetBundleInfo(PackId());
  if (!pack) return;
  _boosterCostText->SetText(ToText(pack->GetBundleCurrencyCost(Constants::HardCurrencyId, true)));
  _boosterAmountText->SetText(_boosterAmountPrefix +
                              ToText(pack->GetBundleRewardAmount(itemId, true)));
}

void BoosterPurchasePopupController::OnConfirmBoosterPurchase() {
  if (GameManager::IsGameOffline()) return LeaveForOnlineRequired();
  if (!EconomyManager::Instance().CanAffordBundle(PackId())) return TellOfMissingCoins();
  SetInteractablesEnabled(false);
  PlayerPersistenceManager::Instance()->RequestBuyBoosterPack(
      _boosterToPurchase, Bind([this] { ClosePopup(_successCallback); }),
      Bind([this] { SetInteractablesEnabled(true); }));
}

void BoosterPurchasePopupController::LeaveForOnlineRequired() {
  GameManager::Instance()->OpenOnlineRequiredPopup();
  OnCancel();
}
