#pragma once

#include <functional>
#include <string>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

/// Sells one pack of a booster for coins. Players with too few are sent to the store, and get the
/// pack if they return with enough.
class BoosterPurchasePopupController : public PopupController, public StorePopupEventHandler {
  FIELDS(PopupController, _boosterCostText, _currencyBalanceText, _boosterIcon, _boosterAmountText,
         _boosterNameText, _boosterAmountPrefix)
  METHODS(OnConfirmBoosterPurchase)

 public:
  /// Calls back after a purchase, when the popup has closed.
  void Init(BoosterType boosterToPurchase, std::function<void()> purchaseSuccessCallback);
  void OnConfirmBoosterPurchase();
  void StorePopupPurchaseCanceled() override;
  void StorePopupPurchaseSucceeded() override;

 private:
  std::string PackId() const;
  void Refresh();
  void RequestBuyBoosterPack();
  void LeaveForOnlineRequired();

  Ref<Text> _boosterCostText, _currencyBalanceText, _boosterAmountText, _boosterNameText;
  Ref<Image> _boosterIcon;
  std::string _boosterAmountPrefix;
  BoosterType _boosterToPurchase = BoosterType::INVALID;
  std::function<void()> _successCallback;
  bool _canAffordPurchase = false;
};
