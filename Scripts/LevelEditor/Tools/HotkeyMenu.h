#pragma once

#include "Engine/Interface/Controls.h"
#include "Scripts/LevelEditor/Tools/Hotkeys.h"

class WidgetsToolbarController;

/// Keys that choose tools. While its menu is open, the next key that is pressed is bound to what is
/// chosen in the tool rows.
class HotkeyMenu : public Component {
  FIELDS(Component, _menu, _rows, _toolbar, _openButton, _toggleImage)
  METHODS(OpenHotkeyMenu, CloseHotkeyMenu, ToggleHotkeys)

 public:
  void OpenHotkeyMenu();
  void CloseHotkeyMenu();
  void ToggleHotkeys();

 protected:
  void OnStarted() override { _hotkeys.LoadHotkeys(); }
  void Tick() override;

 private:
  void SetHotkey();
  void AddRow(const char* look, const std::vector<std::string>& texts);

  Ref<SceneObject> _menu, _rows;
  Ref<WidgetsToolbarController> _toolbar;
  Ref<Button> _openButton;
  Ref<Image> _toggleImage;
  Hotkeys _hotkeys;
  bool _isEditing = false, _isEnabled = true;
};
