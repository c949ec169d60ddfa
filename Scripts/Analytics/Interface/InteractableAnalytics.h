#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"

/// Records what the player does with one element of the interface.
class InteractableAnalytics : public Component {
  FIELDS(Component)

 public:
  void Initialize(const Ref<InteractableUIElement>& element) {}
};
