#pragma once

#include "Scripts/Store/Shop/ProductSeller.h"
#include "Scripts/UI/Framework/PopupController.h"

class OfferCountdown;
class ProgressBarAddon;
class Rectangle;
struct LatePurchaseEvent;
class Text;

/// Shows how full the piggy bank is. The player pays to break a full one.
class PiggyEventPopupController : public PopupController, public ProductSeller {
  FIELDS(PopupController, _progressText, _priceText, _messageText, _timerRoot, _messageRectTrans,
         _countdown, _continueButton, _purchaseButton, _progressBarAddon)
  METHODS(OnContinue, OnInfo, PurchasePiggyBank)

 public:
  void Init() override;
  void OnCancel() override;
  void OnContinue();
  void OnInfo();
  void PurchasePiggyBank();
  void OnPurchaseSuccess() override;

 protected:
  void OnNothingSold() override;
  void OnDestroyed() override;

 private:
  void ShowFilling(int coins, int capacity);
  void ShowTimer();
  void OnLatePurchase(const LatePurchaseEvent& event);
  /// Also lets the map's counters follow the balances again.
  void Leave(std::function<void()> callback = {});

  Ref<Text> _progressText, _priceText, _messageText;
  Ref<SceneObject> _timerRoot, _continueButton, _purchaseButton;
  Ref<Rectangle> _messageRectTrans;
  Ref<OfferCountdown> _countdown;
  Ref<ProgressBarAddon> _progressBarAddon;
};
