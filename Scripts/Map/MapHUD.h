#pragma once

#include "Scripts/UI/InteractableUIElement.h"

/// The head-up display of the world map.
class MapHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement)

 public:
  void ShowMapHUDUI(bool enabled) { Object()->SetActive(enabled); }
  void ShowTopUI(bool enabled, bool isInteractable) {}
  void ShowBottomUI(bool enabled) {}
  void ShowNoticesUI(bool enabled) {}
  void ClearAllNotices() {}
  /// Lifts parts of the top bar above the darkened screen, or puts them back.
  void ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable,
                   const Ref<SceneObject>& objectToAttachTo = nullptr) {}
};
