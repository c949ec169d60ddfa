#include "Scripts/Store/Shop/StoreMoreComponent.h"

#include "Engine/Data/Register.h"

REGISTER(StoreMoreComponent)

void StoreMoreComponent::OnPressed() {
  if (_button) _button->SetInteractable(false);
  Events::Raise(StoreMoreItemsEvent());
}
