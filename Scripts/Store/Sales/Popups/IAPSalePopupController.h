#pragma once

#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"

class CanvasGroup;

/// A sale of three bundles, each of which lets a decoration of the village grow. Players who may
/// not buy yet see a preview.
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
  /// Bundles do not promise a stage that the village has from an earlier sale or a dearer bundle.
  void LeaveOutWhatHasGrown();
  void GoOnSelling();
  /// The decoration's stage: the highest slot bought in this or an earlier sale. A later, cheaper
  /// bundle does not shrink it.
  std::size_t CountGrown() const;
  /// Whether the village does not show the latest stage yet. It may be from an earlier bundle,
  /// which was paid late or after which the game ended.
  bool HasGrownUnseen() const;

  Ref<SceneObject> _iapPreviewRoot, _iapSaleRoot, _continueTextRoot;
  Ref<Text> _headerTextCompleted, _footerText, _footerTextCompleted;
  Ref<CanvasGroup> _canvasGroup;
  Ref<Control> _bigContinueButtonInput;  // over the whole popup, once something is bought
  Ref<CanvasGroup> _fullPanoCanvasGroup;
  Ref<Animator> _fullPanoAnimator;  // shows the decoration once everything is bought
  Ref<Control> _rewardPreviewButton;
  bool _bundlePurchased = false;
};
