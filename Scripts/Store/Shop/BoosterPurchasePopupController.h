#pragma once

#include <functional>
#include <string>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

/// Sells one pack of a booster for coins. Who has too few is sent to the store, and gets the pack
/// when he comes back with enough.
class BoosterPurchasePopupController : public PopupController, public StorePopupEventHandler {
  FIELDS(PopupController, _boosterCostText, _currencyBalanceText, _boosterIcon, _boosterAmountText,
         _boosterNameText, _boosterAmountPrefix)
  METHODS(OnConfirmBoosterPurchase)

 public:
  /// The callback comes after a purchase, when the popup has gone.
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
