#pragma once

#include "Scripts/UI/InteractableUIElement.h"

class Text;

/// The head-up display of the world map.
class MapHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement, _lives, _coins, _stars)
  METHODS(OnLivesClicked)

 public:
  void ShowMapHUDUI(bool enabled) { Object()->SetActive(enabled); }
  void ShowTopUI(bool enabled, bool isInteractable) {}
  void ShowBottomUI(bool enabled) {}
  void ShowNoticesUI(bool enabled) {}
  void ClearAllNotices() {}
  /// Lifts parts of the top bar above the darkened screen, or puts them back.
  void ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable,
                   const Ref<SceneObject>& objectToAttachTo = nullptr) {}
  void OnLivesClicked();

 protected:
  void OnActivated() override;

 private:
  template <class Event>
  void OnPlayerUpdated(const Event&) {
    ShowBelongings();
  }
  void ShowBelongings();

  Ref<Text> _lives, _coins, _stars;
};
