#pragma once

#include "Scripts/UI/InteractableUIElement.h"

/// The level's head-up display.
class BoardHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement)
};
