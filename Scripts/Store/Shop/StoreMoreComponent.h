#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// The player wants to see everything that the store has.
struct StoreMoreItemsEvent : GameEvent {};

/// The cell that shows the rest of the store.
class StoreMoreComponent : public ComponentController {
  FIELDS(ComponentController, _button)
  METHODS(OnPressed)

 public:
  void OnPressed();

 private:
  Ref<Button> _button;
};
