#include "Scripts/Store/Shop/StoreMoreComponent.h"

#include "Engine/Data/Register.h"

REGISTER(StoreMoreComponent)

void StoreMoreComponent::OnPressed() {
  if (_button) _button->SetHeld(true);
  Events::Raise(StoreMoreItemsEvent());
}
