#pragma once

#include <string>
#include <vector>

#include "Engine/Drawing/Sprite.h"
#include "Scripts/UI/Framework/PopupController.h"

/// The chart on which the player travels from map to map. While a quest opens the way to the second
/// map, the chart reveals it, and stays until the quest closes it.
class WorldMapPopupController : public PopupController {
  FIELDS(PopupController, _mapButtons, _cakeDecoratorButton, _introAnimator, _closeButton,
         _lockedImage)
  METHODS(OnButtonPress, OnVoruDeredurButtonPress)

 public:
  static constexpr const char* MAP1_LAST_QUEST = "505";
  /// Opens the second map.
  static constexpr const char* MAP1_LAST_QUEST_SET_SAIL = "Map2_Intro";

  void Init() override;
  void OnCancel() override;
  void OnButtonPress(int mapId);
  /// Goes to the kitchen of the cake decorator.
  void OnVoruDeredurButtonPress();

  /// For tutorials; pins are counted from 0.
  Ref<SceneObject> GetFTUEButton(int button) const { return _mapButtons[button]->Object(); }
  Ref<SceneObject> GetCakeDecoratorButton() const { return _cakeDecoratorButton->Object(); }
  void DisableAllNonCakeDecoratorButtons();

 protected:
  void HandleBackSoftButton() override;
  void StateBehaviorOnEnd(const std::string& stringValue, Animator& animator) override;

 private:
  bool IsLocked(int pin) const;
  void Lock(Button& pin);
  void ShowKitchenButton();

  std::vector<Ref<Button>> _mapButtons;
  Ref<Button> _cakeDecoratorButton, _closeButton;
  Ref<Animator> _introAnimator;
  Asset<Sprite> _lockedImage;
};
