#pragma once

#include <vector>

#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Store/Offers/LapsedPayerBasePopupController.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

class SaleItemComponent;
class Text;

/// Sells the locked offer's bundles, each of which unlocks the next.
class LapsedPayerLockedOfferPopupController : public LapsedPayerBasePopupController,
                                              public StorePopupEventHandler {
  FIELDS(LapsedPayerBasePopupController, _bigContinueButtonInput, _fullPanoAnimator,
         _continueTextRoot, _footerText, _saleBundles)
  METHODS(PurchaseSalesBundle, OnContinueClick)

 public:
  void Init(const Bundle& bundle);
  void PurchaseSalesBundle(int index);
  void OnContinueClick() { OnCancel(); }

  void StorePopupPurchaseCanceled() override { _purchaseIsInProgress = false; }
  void StorePopupPurchaseSucceeded() override;
  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 protected:
  void HandleBackSoftButton() override;
  bool IsBuying() const override { return _purchaseIsInProgress; }

 private:
  bool FindStoreItems();
  void InitCells();
  bool IsEverythingBought() const;
  void HideCells();
  void InviteToContinue(bool invite);
  void FlashFooter();

  Ref<SceneObject> _bigContinueButtonInput;  // covers the screen once everything is bought
  Ref<SceneObject> _continueTextRoot;
  Ref<Animator> _fullPanoAnimator;
  Ref<Text> _footerText;
  std::vector<Ref<SaleItemComponent>> _saleBundles;

  std::vector<StoreItem> _storeItems;
  bool _purchaseIsInProgress = false;
  int _lastBundleIdx = 0;  // the cell that is being bought, or was bought last
};
