#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Scripts/UI/Framework/StateBehaviorHooks.h"

// The `Init` of a component takes what it shows, beside the one that all have.
#pragma clang diagnostic ignored "-Woverloaded-virtual"

struct UIOrientationChangedEvent;

/// Base of reusable pieces that UIManager::AddComponent makes by their class's name: rows, slots,
/// pictures, cells.
class ComponentController : public InteractableUIElement, public StateBehaviorHooks {
  FIELDS(InteractableUIElement)

 public:
  virtual void Init() { RegisterInteractableElements(GetPopupInteractableElements()); }

 protected:
  /// For those that listen to the event.
  virtual void OnOrientationChanged(const UIOrientationChangedEvent& event) {}

 private:
  friend class UIManager;
  bool _madeByManager = false;
};
