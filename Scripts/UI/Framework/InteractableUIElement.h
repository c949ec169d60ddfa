#pragma once

#include <vector>

#include "Engine/Interface/Controls.h"

class InteractableAnalytics;

/// Base of interface elements with controls, which can be switched off and on together.
class InteractableUIElement : public Component {
  FIELDS(Component)

 public:
  /// Switches all registered controls, without changing their look.
  void SetInteractablesEnabled(bool enable);

 protected:
  void OnCreated() override;
  bool IsInteractable() const { return _interactable; }
  void RegisterInteractableElement(const Ref<Control>& control);
  void RegisterInteractableElements(const std::vector<Ref<Control>>& controls);
  /// The controls that popups and components register: all visible ones.
  virtual std::vector<Ref<Control>> GetPopupInteractableElements();

 private:
  Ref<InteractableAnalytics> _analytics;
  std::vector<Ref<Control>> _interactableElements;
  bool _interactable = true;
};
