#include "Scripts/UI/Framework/InteractableUIElement.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/Analytics/Interface/InteractableAnalytics.h"

REGISTER(InteractableUIElement)

void InteractableUIElement::OnCreated() {
  _analytics = Get<InteractableAnalytics>();
  if (_analytics) _analytics->Initialize(this);
}

void InteractableUIElement::SetInteractablesEnabled(bool enable) {
  for (const Ref<Control>& control : _interactableElements) {
    if (control) control->SetHeld(!enable);
  }
  _interactable = enable;
}

void InteractableUIElement::RegisterInteractableElement(const Ref<Control>& control) {
  if (control && std::ranges::find(_interactableElements, control) == _interactableElements.end())
    _interactableElements.push_back(control);
}

void InteractableUIElement::RegisterInteractableElements(
    const std::vector<Ref<Control>>& controls) {
  for (const Ref<Control>& control : controls) RegisterInteractableElement(control);
}

std::vector<Ref<Control>> InteractableUIElement::GetPopupInteractableElements() {
  return Object()->GetAllBelow<Control>();
}
