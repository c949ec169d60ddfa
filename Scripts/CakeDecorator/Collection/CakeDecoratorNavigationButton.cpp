#include "Scripts/CakeDecorator/Collection/CakeDecoratorNavigationButton.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"

REGISTER(CakeDecoratorNavigationButton)

void CakeDecoratorNavigationButton::SetCakeName(const std::string& name) {
  _textLabel->SetText(name);
}

void CakeDecoratorNavigationButton::SetSprite(const Asset<Sprite>& icon) {
  for (const Ref<Image>& image : _images) {
    image->SetEnabled(static_cast<bool>(icon));
    if (icon) image->SetSprite(icon);
  }
}

void CakeDecoratorNavigationButton::SetNormalState() {
  Show(false, false);
  _normalIcon->SetMaterial(nullptr);
}

void CakeDecoratorNavigationButton::SetSelectedState() { Show(true, false); }

void CakeDecoratorNavigationButton::SetLockedState() {
  Show(false, true);
  _normalIcon->SetMaterial(_grayscaleMaterial.Get());
}

void CakeDecoratorNavigationButton::Show(bool isSelected, bool isLocked) {
  _background->SetActive(!isSelected);
  _backgroundSelected->SetActive(isSelected);
  _label->SetActive(!isLocked);
  _labelLocked->SetActive(isLocked);
}
