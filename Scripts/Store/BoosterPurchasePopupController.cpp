#include "Scripts/Store/BoosterPurchasePopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/GameManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/EconomyManager.h"
#include "Scripts/Data/PlayerPersistenceManager.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/UI/MessagePopupController.h"

REGISTER(BoosterPurchasePopupController)

using namespace GameStoreUtils;

void BoosterPurchasePopupController::Init(BoosterType boosterToPurchase,
                                          std::function<void()> purchaseSuccessCallback) {
  if (GameManager::IsGameOffline()) return LeaveForOnlineRequired();
  _boosterToPurchase = boosterToPurchase;
  _successCallback = std::move(purchaseSuccessCallback);
  Refresh();
  PopupController::Init();
}

void BoosterPurchasePopupController::Refresh() {
  std::string itemId = GetItemIdForBoosterType(_boosterToPurchase);
  _boosterIcon->SetSprite(ContentSprite(itemId));
  _boosterNameText->SetTerm("BOOSTER_NAME_" + itemId);
  _currencyBalanceText->SetText(
      ToText(PlayerPersistenceManager::Instance()->HardCurrencyBalance()));
  const StoreItem* pack =
      EconomyManager::Instance().GetBundleInfo(GetBundleIdForBoosterPack(_boosterToPurchase));
  if (!pack) return;
  _boosterCostText->SetText(ToText(pack->GetBundleCurrencyCost(Constants::HardCurrencyId, true)));
  _boosterAmountText->SetText(_boosterAmountPrefix +
                              ToText(pack->GetBundleRewardAmount(itemId, true)));
}

void BoosterPurchasePopupController::OnConfirmBoosterPurchase() {
  if (GameManager::IsGameOffline()) return LeaveForOnlineRequired();
  if (!EconomyManager::Instance().CanAffordBundle(GetBundleIdForBoosterPack(_boosterToPurchase)))
    return TellOfMissingCoins();
  SetInteractablesEnabled(false);
  PlayerPersistenceManager::Instance()->RequestBuyBoosterPack(
      _boosterToPurchase, Bind([this] { ClosePopup(_successCallback); }),
      Bind([this] { SetInteractablesEnabled(true); }));
}

void BoosterPurchasePopupController::LeaveForOnlineRequired() {
  GameManager::Instance()->OpenOnlineRequiredPopup();
  OnCancel();
}
