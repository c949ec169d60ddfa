#pragma once

#include "Engine/Animation/Motion.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresChest.h"
#include "Scripts/UI/Framework/PopupController.h"

class CustomTimer;
class FirstTryTreasuresEventManager;
class FirstTryTreasuresToolTipAddon;
struct FirstTryTreasuresTier;
class Template;

/// The next three chests of the First-Try Treasures. Opens the first one if it is full, and shows
/// how medals are lost; only then do they count as opened and lost.
class FirstTryTreasuresIntroPopupController : public PopupController {
  FIELDS(PopupController, _timer, _fulfillOnUpgradeDuration, _fulfillOnResetDelay,
         _fulfillOnResetDuration, _finishFxTime, _chestsSlots, _chests, _continueButton,
         _tooltipTemplate, _tooltipFrame)
  METHODS(OnContinue)

 public:
  void Init() override;
  void OnContinue();
  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;

 protected:
  void TransitionOut(PopupAnimationState state) override;

 private:
  static Ref<FirstTryTreasuresEventManager> Treasures();
  void ShowChests();
  FirstTryTreasuresTier ChestIn(int slotIndex) const;
  /// Shows what the chest in this slot holds.
  void SetBundleItems(int slotIndex);
  void ShowMedals(float share);
  Motion MoveMedals(float to, float seconds);

  Task<> OpenChest();
  Task<> LoseMedals();
  void AdvanceToNextTier();

  Ref<CustomTimer> _timer;
  float _fulfillOnUpgradeDuration = 0.5f;  // seconds, like the next three
  float _fulfillOnResetDelay = 0.5f, _fulfillOnResetDuration = 0.5f, _finishFxTime = 2;
  std::vector<Ref<SceneObject>> _chestsSlots;
  std::vector<Ref<FirstTryTreasuresChest>> _chests;
  Ref<SceneObject> _continueButton;
  Asset<Template> _tooltipTemplate;
  Ref<Rectangle> _tooltipFrame;

  bool _advance = false;        // the first chest is full
  bool _resetProgress = false;  // medals are to be lost
  int _medalsNeeded = 0;        // for the first chest
  float _medals = 0;            // the share of them that is shown
  Ref<FirstTryTreasuresToolTipAddon> _currentTooltip;
};
