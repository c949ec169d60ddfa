#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/UI/Framework/PopupController.h"

class CakeDecoratorTrackerComponent;
class Text;

/// The cakes of the current episode on a track, and the way into the kitchen. After the last
/// episode it leads to the finished cakes.
class CakeDecoratorTrackerPopupController : public PopupController {
  FIELDS(PopupController, _continueButton, _closeButton, _tracker, _message, _tooltipTemplate,
         _finalTooltipTemplate, _finalPrizeBox, _dessertButtons, _allCakesCompletedFrame,
         _allCakesCompletedMessage)
  METHODS(OnContinue, OnInfoClick, OnCakeButtonClicked, OnFinalPrizeBoxClicked)

 public:
  void Init() override;
  void OnCancel() override;
  void OnContinue();
  void OnInfoClick();
  void OnCakeButtonClicked(int dessertIndex);
  void OnFinalPrizeBoxClicked();

  const Ref<SceneObject>& GetContinueButton() const { return _continueButton; }
  void HideCloseButton() { _closeButton->SetActive(false); }

  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;

 protected:
  void TransitionIn(PopupAnimationState state) override;

 private:
  bool AllCakesCompleted() const;
  void ShowTrack();
  void ShowMessage(int doneLayers, int layers, int dessertIndex);
  void UnlockNextCake();
  /// Shows the finished cakes in the kitchen, this one first. -1 is the last.
  void VisitCollection(int dessertIndex);

  Ref<SceneObject> _continueButton, _closeButton, _finalPrizeBox, _allCakesCompletedFrame;
  Ref<CakeDecoratorTrackerComponent> _tracker;
  Ref<Text> _message, _allCakesCompletedMessage;
  Asset<Template> _tooltipTemplate, _finalTooltipTemplate;
  std::vector<Ref<SceneObject>> _dessertButtons;
};
