#pragma once

#include "Scripts/UI/InteractableUIElement.h"
#include "Scripts/UI/StateBehaviorHooks.h"

struct UIOrientationChangedEvent;

/// Base of reusable pieces that UIManager::AddComponent makes by their class's name: rows, slots,
/// pictures, cells.
class ComponentController : public InteractableUIElement, public StateBehaviorHooks {
  FIELDS(InteractableUIElement)

 public:
  virtual void Init();

 protected:
  virtual std::vector<Ref<Control>> GetPopupInteractableElements();
  virtual void OnOrientationChanged(const UIOrientationChangedEvent& event) {}
};
