/*
 * Shows the state of a toggle by the colour of its background, and labels it with either a text or
 * an icon.
 */
#include "Scripts/LevelEditor/Tools/ToggleButton.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(ToggleButton)

std::string ToggleButton::Option() const { return _text->GetText(); }

void ToggleButton::SetInitialColor(const Color& color) {
  _baseColor = color;
  _pressedColor = color * Color(0.7f, 0.7f, 0.7f);
  // Repaints at once, so a new base colour shows without waiting for the next toggle.
  SetColor();
}

void ToggleButton::SetColor() { _background->SetColor(IsOn() ? _pressedColor : _baseColor); }
void ToggleButton::SetText(const std::string& text) { _text->SetText(text); }

void ToggleButton::SetImage(const Asset<Sprite>& icon) {
  _icon->Object()->SetActive(true);
  _text->Object()->SetActive(false);
  _icon->SetSprite(icon);
}

void ToggleButton::SetToggle(bool isOn) {
  _toggle->SetOn(isOn);
  SetColor();
}
