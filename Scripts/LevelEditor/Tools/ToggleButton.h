#pragma once

#include "Engine/Interface/Controls.h"

class Text;

/// One option of a tool row; darker while it is chosen.
class ToggleButton : public Component {
  FIELDS(Component, _toggle, _background, _text, _icon)
  METHODS(OnToggle)

 public:
  bool IsOn() const { return _toggle->IsOn(); }
  std::string Option() const;

  void SetInitialColor(const Color& color);
  void SetColor();
  void OnToggle(bool) { SetColor(); }
  void SetText(const std::string& text);
  void SetGroup(const Ref<ToggleGroup>& group) { _toggle->SetGroup(group); }
  /// Shows a picture instead of the text.
  void SetImage(const Asset<Sprite>& icon);
  void SetToggle(bool isOn);

 protected:
  void OnCreated() override { SetInitialColor(_background->GetColor()); }

 private:
  Ref<Toggle> _toggle;
  Ref<Image> _background, _icon;
  Ref<Text> _text;
  Color _baseColor, _pressedColor;
};
