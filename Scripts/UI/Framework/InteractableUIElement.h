#pragma once

#include <vector>

#include "Engine/Interface/Controls.h"

class InteractableAnalytics;

/// Base of everything in the interface that holds controls, so that they can be switched off and on
/// together.
class InteractableUIElement : public Component {
  FIELDS(Component)

 public:
  /// All registered controls at once. Off, they look as before.
  void SetInteractablesEnabled(bool enable);

 protected:
  void OnCreated() override;
  bool IsInteractable() const { return _interactable; }
  void RegisterInteractableElement(const Ref<Control>& control);
  void RegisterInteractableElements(const std::vector<Ref<Control>>& controls);
  /// What popups and components register of themselves: all that can be seen on them.
  virtual std::vector<Ref<Control>> GetPopupInteractableElements();

 private:
  Ref<InteractableAnalytics> _analytics;
  std::vector<Ref<Control>> _interactableElements;
  bool _interactable = true;
};
