/*
 * Reads the keys that went down in each frame and uses them in one of two ways. Normally a bound
 * key puts its three options into the tool rows. While the menu is open, the pressed keys are
 * instead bound to the options chosen there and saved, and the menu closes.
 */
#include "Scripts/LevelEditor/Tools/HotkeyMenu.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Mouse.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LevelEditor/Tools/KeyCodes.h"
#include "Scripts/LevelEditor/Tools/WidgetsToolbarController.h"

REGISTER(HotkeyMenu)

void HotkeyMenu::Tick() {
  if (!_isEnabled || Input::KeysPressed().empty()) return;
  if (_isEditing) return SetHotkey();
  for (const Hotkeys::Binding& binding : _hotkeys.All()) {
    if (KeyCodes::WasPressed(binding.key))
      _toolbar->CallSetSelections(binding.options[0], binding.options[1], binding.options[2]);
  }
}

/// Keys that go down together get the same binding.
void HotkeyMenu::SetHotkey() {
  if (Input::WasKeyPressed("Escape")) return CloseHotkeyMenu();
  std::vector<std::string> keys = KeyCodes::Pressed();
  // A key without a name in KeyCodes, such as F2, leaves the menu open and waiting.
  if (keys.empty()) return;
  for (const std::string& key : keys) {
    _hotkeys.Bind(
        {key,
         {_toolbar->ReturnFirstToolbarSelection(), _toolbar->ReturnSecondToolbarSelection(),
          _toolbar->ReturnThirdToolbarSelection()}});
  }
  _hotkeys.SaveHotkeys();
  CloseHotkeyMenu();
}

void HotkeyMenu::OpenHotkeyMenu() {
  // The rows are made anew at each opening. As a new binding closes the menu, the list need not
  // follow changes while it is open.
  for (const Ref<SceneObject>& row : _rows->Children()) row->Destroy();
  _menu->SetActive(true);
  _isEditing = true;
  AddRow("HotkeyHeading", {"Key \nPress Esc to close."});
  for (const auto& [key, options] : _hotkeys.All())
    AddRow("HotkeyRow", {key, options[0], options[1], options[2]});
}

void HotkeyMenu::AddRow(const char* look, const std::vector<std::string>& texts) {
  Ref<SceneObject> row = Templates::Make(look, _rows);
  for (std::size_t i = 0; i < texts.size(); ++i)
    row->Child(static_cast<int>(i))->Get<Text>()->SetText(texts[i]);
}

void HotkeyMenu::CloseHotkeyMenu() {
  _menu->SetActive(false);
  _isEditing = false;
}

void HotkeyMenu::ToggleHotkeys() {
  _isEnabled = !_isEnabled;
  _toggleImage->SetColor(_isEnabled ? Color() : Color(1, 0, 0));
  _openButton->SetInteractable(_isEnabled);
}
