#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Scripts/UI/Framework/StateBehaviorHooks.h"

// Most components overload `Init` with what they show.
#pragma clang diagnostic ignored "-Woverloaded-virtual"

struct UIOrientationChangedEvent;

/// Base of reusable pieces: rows, slots, pictures, cells. `UIManager::AddComponent` makes them by
/// class.
class ComponentController : public InteractableUIElement, public StateBehaviorHooks {
  FIELDS(InteractableUIElement)

 public:
  virtual void Init() { RegisterInteractableElements(GetPopupInteractableElements()); }

 protected:
  /// Only called for components that listen to the event.
  virtual void OnOrientationChanged(const UIOrientationChangedEvent& event) {}

 private:
  friend class UIManager;
  bool _madeByManager = false;
};
