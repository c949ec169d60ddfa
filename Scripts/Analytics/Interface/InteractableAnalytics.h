#pragma once

#include <map>
#include <string>

#include "Scripts/UI/Framework/InteractableUIElement.h"

struct AppEvent;

/// Records how the player uses one popup or head-up display: that it is shown, which buttons are
/// clicked, and that it is hidden, with the states of its toggles. Templates have it beside the
/// element.
class InteractableAnalytics : public Component {
  FIELDS(Component)

 public:
  void Initialize(const Ref<InteractableUIElement>& element);

 protected:
  void LateTick() override;
  void OnDestroyed() override;

 private:
  void OnAppEvent(const AppEvent& event);
  void Record(const char* interaction, const char* detail = "",
              const std::string& value = "") const;
  std::string CountToggleStates() const;

  std::string _className;  ///< of the element, which is removed first
  std::map<Ref<Button>, int> _buttonListeners;
  bool _isQuitting = false;
};
