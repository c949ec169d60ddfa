#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"

class Text;

/// The head-up display of the world map: what the player has, and the way into the next level.
class MapHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement, _livesText, _coinsText, _starsText, _levelNumberText, _playButton)
  METHODS(OnPlayButton, OnLivesClicked)

 public:
  void UpdateHUD();
  void OnPlayButton();
  void OnLivesClicked();

  void ShowMapHUDUI(bool enabled) { Object()->SetActive(enabled); }
  void ShowTopUI(bool enabled, bool isInteractable) {}
  void ShowBottomUI(bool enabled) {}
  void ShowNoticesUI(bool enabled) {}
  void ClearAllNotices() {}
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
  Ref<Button> _playButton;
};
