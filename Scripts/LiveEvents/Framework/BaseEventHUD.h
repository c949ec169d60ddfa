#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"

/// The head-up display of an event that has a scene of its own.
class BaseEventHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement)

 public:
  // Where rewards fly to.
  virtual Ref<SceneObject> PlayLocator() const = 0;
  virtual Ref<SceneObject> LivesLocator() const = 0;

  virtual void ShowTopUI(bool enabled, bool isInteractable) = 0;
  virtual void ShowBottomUI(bool enabled) = 0;
  virtual void ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable) = 0;
  virtual void UpdateHUD() = 0;
  virtual void ShowEventHUDUI(bool enabled) = 0;
};
