#pragma once

#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"

class CanvasGroup;

/// A sale with two faces: three bundles, each of which lets a decoration of the village grow, and
/// for a player who may not buy yet a preview of that.
class IAPSalePopupController : public BaseIAPSalePopupController {
  FIELDS(BaseIAPSalePopupController, _iapPreviewRoot, _iapSaleRoot, _headerTextCompleted,
         _footerText, _footerTextCompleted, _canvasGroup, _bigContinueButtonInput,
         _fullPanoCanvasGroup, _fullPanoAnimator, _continueTextRoot, _rewardPreviewButton)
  METHODS(OnClaimVanity, OnPreviewReward, OnPreviewContinue)

 public:
  void Init() override;
  void StorePopupPurchaseSucceeded() override;
  void OnClaimVanity();
  void OnPreviewReward();
  void OnPreviewContinue();
  const Ref<SaleItemComponent>& SaleBundle1() const { return SaleBundles().at(0); }

  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& state, Animator& animator) override;

 protected:
  void HandleBackSoftButton() override;

 private:
  Task<> CloseWithSale();
  void ShowSale();
  void ShowPreview();
  void HideBundles();
  void EnableContinue();
  /// No bundle promises what has grown in an earlier sale, or with a dearer bundle.
  void LeaveOutWhatHasGrown();
  void GoOnSelling();
  /// How many bundles brought the decoration to where it is. What has grown does not shrink,
  /// whichever bundle is the last and whichever sale it was.
  std::size_t CountGrown() const;
  /// The village does not show it yet. That may be for an earlier bundle, which was paid later, or
  /// after which the game ended.
  bool HasGrownUnseen() const;

  Ref<SceneObject> _iapPreviewRoot, _iapSaleRoot, _continueTextRoot;
  Ref<Text> _headerTextCompleted, _footerText, _footerTextCompleted;
  Ref<CanvasGroup> _canvasGroup;
  Ref<Control> _bigContinueButtonInput;  // over the whole popup, once something is bought
  Ref<CanvasGroup> _fullPanoCanvasGroup;
  Ref<Animator> _fullPanoAnimator;  // what the player has when he has bought everything
  Ref<Control> _rewardPreviewButton;
  bool _bundlePurchased = false;
};
