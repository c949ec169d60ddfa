#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Scripts/UI/Notices/NoticesController.h"

class HudEventPlacementManager;
class Text;

/// The head-up display of the world map: what the player has, and the way into the next level.
class MapHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement, _livesText, _coinsText, _starsText, _levelNumberText, _playButton,
         _settingsButton, _noticesAnimator, _noticesController, _hudPlacementManager)
  METHODS(OnPlayButton, OnLivesClicked, OnSettingsButton)

 public:
  void UpdateHUD();
  void OnPlayButton();
  void OnLivesClicked();
  void OnSettingsButton();
  Ref<SceneObject> SettingsButton() const { return _settingsButton->Object(); }

  void ShowMapHUDUI(bool enabled) { Object()->SetActive(enabled); }
  void ShowTopUI(bool enabled, bool isInteractable) {}
  void ShowBottomUI(bool enabled) {}
  void ShowNoticesUI(bool enabled);
  void ClearAllNotices() { _noticesController->ClearAllNotices(); }
  template <class T>
  Ref<T> GetNotice() const {
    return _noticesController->GetNotice<T>();
  }
  /// Lifts parts of the top bar above the darkened screen, or puts them back.
  void ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable,
                   const Ref<SceneObject>& objectToAttachTo = nullptr) {}

 protected:
  void OnActivated() override;

 private:
  template <class Event>
  void OnPlayerChanged(const Event&) {
    UpdateHUD();
  }
  /// The first levels begin without a popup.
  void FTUELoadBoardScene(int levelId);

  Ref<Text> _livesText, _coinsText, _starsText, _levelNumberText;
  Ref<Button> _playButton, _settingsButton;
  Ref<Animator> _noticesAnimator;
  Ref<NoticesController> _noticesController;
  Ref<HudEventPlacementManager> _hudPlacementManager;
};
